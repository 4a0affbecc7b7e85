namespace Corvel.UI.Adventure;

/// <summary>From which of the two pages somebody asks for help.</summary>
public enum AdventureInfoPopupState
{
    CampaignSelection = 0,
    Map = 1,
}

/// <summary>How the shelf works, or the land.</summary>
public sealed class AdventureInfoPopupViewModel(AdventureInfoPopupState popupState) : IViewModel
{
    public string Text => $"Adventure.Help.{popupState}";
}
