namespace Corvel.UI.Adventure;

/// <summary>The two pages of the moor.</summary>
public enum ViewState
{
    /// <summary>A shelf of books.</summary>
    CampaignSelection = 0,

    /// <summary>The land inside one of them.</summary>
    Map = 1,
}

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
}

public interface IViewStateChanger
{
    ViewState CurrentState { get; }

    void ChangeViewState(ViewState viewState);

    /// <summary>Also when the page is open already: it is left then, and built anew.</summary>
    Task ChangeViewStateAsync(ViewState viewState);
}
