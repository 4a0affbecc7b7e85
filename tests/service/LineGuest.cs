namespace Corvel.Service;

/// <summary>Lets a game without a window play over a line of its own, in each of its sessions.</summary>
public sealed class LineGuest : Component, ISessionGuest
{
    public ICommandPipelineTransport Line { get; set; } = null!;

    /// <summary>For a world in which no game has begun.</summary>
    public static LineGuest Invite(ICommandPipelineTransport line)
    {
        Prefs.SetInt(CommandContextStrategy.OfflineKey, 0);
        var guest = SceneObject.Create("Line").Add<LineGuest>();
        guest.Line = line;
        return guest;
    }

    public void BeforeSession(IocContainer services) => services.RegisterSingleton(Line);

    public void OnPlayerReady(IocContainer services)
    {
    }

    protected override void OnWake() => Owner.SurviveSceneLoads();
}
