namespace Corvel.UI.Adventure;

/// <summary>Runs one page of the moor.</summary>
public interface IAdventureViewControllerComponent
{
    /// <summary>Builds the page; it is not seen yet.</summary>
    Task InitializeAsync();

    /// <summary>The page shows: for the first time, or again after the screen above it was left.</summary>
    Task ResumeStateAsync();

    /// <summary>The page is left.</summary>
    Task FinalizeAsync();

    void HandleClientCommand(AdventureClientCommand command);

    /// <summary>Opens a popup that tells something about the page.</summary>
    Task OpenPopupAsync(string popupName);
}
