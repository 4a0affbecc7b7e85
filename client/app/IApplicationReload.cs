namespace Corvel;

/// <summary>Starts the game anew from inside, for what cannot go on.</summary>
public interface IApplicationReload
{
    /// <param name="isNewProfile">Another player has signed in.</param>
    Task ReloadAsync(bool isNewProfile);

    /// <summary>Counts the reload: after too many in a row the player sees an error instead.</summary>
    Task ReloadAfterExceptionAsync(Exception exception);
}
