namespace Corvel.UI.Adventure;

using System.Globalization;

public enum SelectionStatus
{
    None = 0,
    Selected = 1,
    NotSelected = 2,
}

/// <summary>A card that can be chosen.</summary>
public abstract class OptionViewModel(int selectionIndex) : IViewModel
{
    public int SelectionIndex => selectionIndex;

    public SelectionStatus SelectionStatus { get; set; }

    public bool IsSelected => SelectionStatus == SelectionStatus.Selected;

    public abstract string Title { get; }

    public abstract string Tier { get; }

    public abstract string Description { get; }
}

/// <summary>A relic, offered or found.</summary>
public sealed class RelicOptionViewModel(AdventureRelicDefinition relic, int selectionIndex, ILocalizationProvider localization) : OptionViewModel(selectionIndex)
{
    public override string Title => localization.Get(relic.RelicNameLocalizationId!);

    public override string Tier => localization.Get($"Adventure.Relic.Tier.{relic.RelicTier}");

    public override string Description => localization.Get(relic.RelicDescriptionLocalizationId!);

    public string PortraitImagePath => $"items/{relic.ArtAssetId}";

    public string PortraitFrameImagePath => $"interface/Slot-{relic.RelicTier}";
}

/// <summary>Somebody who would come along.</summary>
/// <param name="level">As the player counts levels.</param>
public sealed class SelectAllyViewModel(InventoryItem ally, int selectionIndex, int level, ILocalizationProvider localization) : OptionViewModel(selectionIndex)
{
    public InventoryItem Character => ally;

    public override string Title => localization.Get(ally.DisplayNameKey!);

    public override string Tier => localization.Get("Portal.Heroes.Level", level.ToString(CultureInfo.CurrentCulture));

    public override string Description => localization.Get($"FactionColor.{ally.Faction}");
}

/// <summary>Some cards, one of which can be taken.</summary>
public sealed class OptionSelectionViewModel(IReadOnlyList<OptionViewModel> options) : IViewModel
{
    public const int InvalidSelectionIndex = -1;

    public IReadOnlyList<OptionViewModel> Options => options;

    public int SelectionIndex { get; private set; } = InvalidSelectionIndex;

    public bool IsSelected => SelectionIndex != InvalidSelectionIndex;

    public void SetAsSelected(int selectionIndex)
    {
        if (selectionIndex < 0 || selectionIndex >= options.Count) throw new InvalidOperationException($"Result {selectionIndex} is invalid.");
        SelectionIndex = selectionIndex;
        foreach (var option in options) option.SelectionStatus = option.SelectionIndex == selectionIndex ? SelectionStatus.Selected : SelectionStatus.NotSelected;
    }
}

/// <summary>It closes with the number of the card that was taken, and with nothing when none was.</summary>
public sealed class OptionSelectionPopupController : PopupController
{
    OptionSelectionViewModel Cards => (OptionSelectionViewModel)DataContext!.ViewModelInstance!;

    public void NotifySelection(SelectOptionClientCommand command)
    {
        Cards.SetAsSelected(command.SelectionIndex);
        DataContext!.Bind();
    }

    public void NotifyOptionConfirmed(ConfirmationClientCommand command)
    {
        if (Cards.IsSelected) ClosePopup(Cards.SelectionIndex);
    }
}

/// <summary>What the player has found in this book.</summary>
public sealed class RelicListPopupViewModel(IReadOnlyList<RelicOptionViewModel> relics) : IViewModel
{
    public IReadOnlyList<RelicOptionViewModel> Relics => relics;
}
