namespace Corvel.UI.Adventure;

/// <summary>The two pages of the moor.</summary>
public enum ViewState
{
    /// <summary>A shelf of books.</summary>
    CampaignSelection = 0,

    /// <summary>The land inside one of them.</summary>
    Map = 1,
}

public interface IViewStateChanger
{
    ViewState CurrentState { get; }

    void ChangeViewState(ViewState viewState);

    /// <summary>Also when the page is open already: it is left then, and built anew.</summary>
    Task ChangeViewStateAsync(ViewState viewState);
}
