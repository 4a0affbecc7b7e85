namespace Corvel.Lumora;

/// <summary>The game's way to the games platform.</summary>
public interface ILumoraService
{
    ILumoraProfile? Profile { get; }

    event Action<LumoraAccessChangeType> AccessChanged;

    /// <summary>The platform's own menu lies over the game, or has gone.</summary>
    event Action<bool> UiVisibilityChanged;

    /// <summary>Signs the player in.</summary>
    Task InitializeAsync(CancellationToken cancellationToken);

    /// <summary>By which a game service knows the player now. Never written to a log.</summary>
    Task<string> GetAuthorizationCodeAsync(CancellationToken cancellationToken);

    /// <summary>The button opens the platform's menu.</summary>
    Task ShowAccessButtonAsync(CancellationToken cancellationToken);

    Task HideAccessButtonAsync(CancellationToken cancellationToken);

    /// <summary>Gives the language now in effect.</summary>
    Task<string> SetPreferredLanguageAsync(string language, CancellationToken cancellationToken);

    Task<string> ResetPreferredLanguageAsync(CancellationToken cancellationToken);

    Task<string> GetHandle(string profileId, CancellationToken cancellationToken);

    /// <summary>Asks for all at once. A player who cannot be had fails alone.</summary>
    Task<IReadOnlyDictionary<string, Task<string>>> GetHandles(IEnumerable<string> profileIds, CancellationToken cancellationToken);
}

public enum LumoraAccessChangeType
{
    Lost = 0,
    Gained = 1,

    /// <summary>Another player has taken over.</summary>
    Switched = 2,
}
