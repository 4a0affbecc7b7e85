namespace Corvel;

/// <summary>Starts the game anew on the player's wish.</summary>
public interface IReloadGame
{
    Task ReloadGameAsync();

    /// <summary>Counts the reload, and does not wait for it.</summary>
    void ReloadGameAfterExceptionAsync();
}
