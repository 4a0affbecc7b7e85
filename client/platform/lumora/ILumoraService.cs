namespace Corvel.Lumora;

/// <summary>The game's way to the games platform.</summary>
public interface ILumoraService
{
    ILumoraProfile? Profile { get; }

    /// <summary>Signs the player in.</summary>
    Task InitializeAsync(CancellationToken cancellationToken);

    /// <summary>Gives the language now in effect.</summary>
    Task<string> SetPreferredLanguageAsync(string language, CancellationToken cancellationToken);
}
