namespace Corvel;

/// <summary>A component that takes part in each start of the game, for the tools of developers.</summary>
public interface ISessionGuest
{
    /// <summary>Nobody has asked for the saved player yet.</summary>
    void BeforeSession(IocContainer services);

    /// <summary>The player is ready, and no screen has seen them.</summary>
    void OnPlayerReady(IocContainer services);
}
