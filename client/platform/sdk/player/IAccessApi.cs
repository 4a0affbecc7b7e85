namespace Lumora.Games.Player.Access;

/// <summary>What players do outside the game: they open the platform's menu, or another one takes over.</summary>
public interface IAccessApi
{
    event Action? OnLumoraUIShown;

    event Action? OnLumoraUIHidden;

    event Action<PlayerAccessEvent>? OnPlayerAccessChanged;

    /// <summary>The button that opens the platform's menu.</summary>
    void ShowLumoraAccessButton();

    void HideLumoraAccessButton();

    /// <summary>By which a game service knows the player. Never written to a log.</summary>
    Task<LumoraResult<string>> GetPlayerAuthorizationCode();
}

public sealed record PlayerAccessInfo(string PlayerId);

/// <param name="Current">None when nobody is signed in any more.</param>
public sealed record PlayerAccessEvent(PlayerAccessInfo? Current, PlayerAccessInfo? Previous)
{
    public PlayerAccessEventType EventType =>
        Current is null ? PlayerAccessEventType.AccessLost : Previous is null ? PlayerAccessEventType.AccessGained : PlayerAccessEventType.PlayerSwitched;
}

public enum PlayerAccessEventType
{
    AccessLost = 0,
    AccessGained = 1,
    PlayerSwitched = 2,
}

public sealed class NoOpAccessApi : IAccessApi
{
    public event Action? OnLumoraUIShown { add { } remove { } }

    public event Action? OnLumoraUIHidden { add { } remove { } }

    public event Action<PlayerAccessEvent>? OnPlayerAccessChanged { add { } remove { } }

    public void ShowLumoraAccessButton()
    {
    }

    public void HideLumoraAccessButton()
    {
    }

    public Task<LumoraResult<string>> GetPlayerAuthorizationCode() => Task.FromResult(new LumoraResult<string>("no-code"));
}
