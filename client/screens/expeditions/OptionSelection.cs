namespace Corvel.UI.Expeditions;

using System.Globalization;

/// <summary>Puts the finger on one of the cards offered. It is not taken yet.</summary>
public sealed record SelectOptionClientCommand : IClientCommand
{
    public int SelectionIndex { get; set; }
}

/// <summary>A card that can be chosen, or was.</summary>
public abstract class OptionViewModel(int selectionIndex) : IViewModel
{
    public int SelectionIndex => selectionIndex;

    public bool IsSelected { get; set; }

    public abstract string Title { get; }

    public abstract string Tier { get; }

    public abstract string Description { get; }
}

/// <summary>A relic, offered or found.</summary>
public sealed class RelicOptionViewModel : OptionViewModel
{
    /// <summary>Out on the moor.</summary>
    /// <param name="count">How many of it the player has found.</param>
    /// <param name="isOffered">It would be one more.</param>
    public RelicOptionViewModel(AdventureRelicDefinition relic, int selectionIndex, ILocalizationProvider localization, int count = 0, bool isOffered = false) : base(selectionIndex)
    {
        (Title, Tier, Description, PortraitImagePath, PortraitFrameImagePath) = (
            localization.Get(relic.RelicNameLocalizationId!), localization.Get($"Adventure.Relic.Tier.{relic.RelicTier}"),
            localization.Get(relic.RelicDescriptionLocalizationId!), PictureOf(relic.ArtAssetId!), $"interface/Slot-{relic.RelicTier}");
        if (isOffered && count > 0) Tier = localization.Get("Adventure.Relics.Again");
        else if (count > 1) Title += $" x{count}";
    }

    /// <summary>Behind the gate.</summary>
    public RelicOptionViewModel(Model.Relic relic, int selectionIndex, ILocalizationProvider localization) : base(selectionIndex) =>
        (Title, Tier, Description, PortraitImagePath, PortraitFrameImagePath) = (
            localization.Get(relic.LocalizedNameKey!), localization.Get(relic.LocalizedTierKey),
            localization.Get(relic.Description!), PictureOf(relic.ArtAssetId!), $"interface/Slot-{relic.Tier}");

    public override string Title { get; }

    public override string Tier { get; }

    public override string Description { get; }

    public string PortraitImagePath { get; }

    /// <summary>Good, Awesome or Ultra, as the frames are called.</summary>
    public string PortraitFrameImagePath { get; }

    static string PictureOf(string name) => $"items/{name}";
}

/// <summary>Somebody who would come along.</summary>
/// <param name="level">As the player counts levels.</param>
public sealed class HeroOptionViewModel(InventoryItem hero, int selectionIndex, int level, ILocalizationProvider localization) : OptionViewModel(selectionIndex)
{
    public InventoryItem Character => hero;

    public override string Title => localization.Get(hero.DisplayNameKey!);

    public override string Tier => localization.Get("Portal.Heroes.Level", level.ToString(CultureInfo.CurrentCulture));

    public override string Description => localization.Get($"FactionColor.{hero.Faction}");
}

/// <summary>Some cards, one of which can be taken. A single one lies under the finger at once.</summary>
public sealed class OptionSelectionViewModel : IViewModel
{
    public OptionSelectionViewModel(IReadOnlyList<OptionViewModel> options)
    {
        Options = options;
        if (options is [var single]) single.IsSelected = true;
    }

    public IReadOnlyList<OptionViewModel> Options { get; }

    public OptionViewModel? Selected => Options.FirstOrDefault(static option => option.IsSelected);

    public bool IsSelected => Selected is not null;

    public void Select(int selectionIndex)
    {
        if (!Options.Any(option => option.SelectionIndex == selectionIndex))
            throw new InvalidOperationException($"Result {selectionIndex} is invalid.");
        foreach (var option in Options) option.IsSelected = option.SelectionIndex == selectionIndex;
    }
}

/// <summary>It closes with the number of the card that was taken, and with nothing when none was.</summary>
public class OptionSelectionPopupController : PopupController
{
    [Inject(optional: true)] NotificationBehaviour? _toast = null;
    [Inject] ILocalizationProvider _localization = null!;

    OptionSelectionViewModel Cards => (OptionSelectionViewModel)DataContext!.ViewModelInstance!;

    public void NotifySelection(SelectOptionClientCommand command)
    {
        Cards.Select(command.SelectionIndex);
        DataContext!.Bind();
    }

    public void NotifyOptionConfirmed(ConfirmationClientCommand command)
    {
        if (Cards.Selected is { } chosen) ClosePopup(chosen.SelectionIndex);
        else _toast?.Show(_localization.Get("Adventure.Relics.Choose.None"));
    }
}

/// <summary>What the player has found on the way.</summary>
public sealed class RelicListViewModel(IEnumerable<RelicOptionViewModel> relics) : IViewModel
{
    public IReadOnlyList<RelicOptionViewModel> Relics { get; } = [.. relics];
}
