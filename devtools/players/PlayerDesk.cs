namespace Corvel.DevTools;

/// <summary>Exchanges the player whom the device keeps: for a prepared one, or for a copy that was kept under a name.</summary>
public sealed class PlayerDesk : Component, ISessionGuest
{
    PreparedPlayer? _next;
    string? _copyToTakeBack;

    static string SavedPlayer => CreateStorage().GetModelPath("");

    static string Copies => Path.Combine(AppInfo.PersistentPath, "kept");

    /// <summary>The desk of this world; it outlives the scenes.</summary>
    public static PlayerDesk Open()
    {
        if (World.Find<PlayerDesk>() is { } open) return open;
        var place = SceneObject.Create(nameof(PlayerDesk));
        place.SurviveSceneLoads();
        return place.Add<PlayerDesk>();
    }

    /// <summary>At the next start of the game, this player takes the place of the one who is there.</summary>
    public void BeginAs(PreparedPlayer player) => (_next, _copyToTakeBack) = (player, null);

    public void TakeBack(string name) => (_next, _copyToTakeBack) = (null, name);

    public static IReadOnlyList<string> GetCopies() =>
        Directory.Exists(Copies) ? [.. Directory.EnumerateFiles(Copies).Select(Path.GetFileName).Order()!] : [];

    public static void Keep(ICommandPipeline pipeline, string name)
    {
        if (name.Length == 0 || Path.GetFileName(name) != name) throw new ArgumentException($"\"{name}\" is no name for a copy.");
        pipeline.SaveModels();
        Directory.CreateDirectory(Copies);
        File.Copy(SavedPlayer, Path.Combine(Copies, name), overwrite: true);
    }

    void ISessionGuest.BeforeSession(IocContainer services)
    {
        if (_next is not null) File.Delete(SavedPlayer);
        if (_copyToTakeBack is not null) File.Copy(Path.Combine(Copies, _copyToTakeBack), SavedPlayer, overwrite: true);
        _copyToTakeBack = null;
    }

    void ISessionGuest.OnPlayerReady(IocContainer services)
    {
        if (_next is null) return;
        var pipeline = services.GetRequiredSingleton<ICommandPipeline>();
        _next.Prepare(pipeline, services.GetRequiredSingleton<PlayerModel>(), pipeline.ContentManager!);
        _next = null;
        pipeline.SaveModels();
    }

    static ClientStorageService CreateStorage() => new(AppInfo.PersistentPath, new PlexaLoggingService(nameof(PlayerDesk)), enableModelCaching: false);
}
