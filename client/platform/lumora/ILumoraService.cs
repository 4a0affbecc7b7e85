namespace Corvel.Lumora;

/// <summary>The game's way to the games platform.</summary>
public interface ILumoraService
{
    ILumoraProfile? Profile { get; }

    /// <summary>Gives the language now in effect.</summary>
    Task<string> SetPreferredLanguageAsync(string language, CancellationToken cancellationToken);
}
