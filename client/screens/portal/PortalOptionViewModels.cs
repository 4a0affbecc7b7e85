/*
 * Prepares relics and heroes for the portal's choice popup and for its lists of relics and
 * characters. PortalSelectItemViewModel wraps one option and takes its texts from the relic if
 * there is one, otherwise from the hero. PortalSelectViewModel numbers the options by position and
 * keeps at most one selected, while the relic list reuses the same item with its button off. The
 * character list pairs each hero with the stats that PortalCharacterGameplayStatsFactory finds
 * among the participations.
 */
namespace Corvel.UI.Portal;

using System.Globalization;

public enum PortalOptionSelectionState
{
    /// <summary>
    /// The state before any choice; after the first one, options are either Selected or
    /// NotSelected.
    /// </summary>
    None = 0,
    NotSelected = 1,
    Selected = 2,
    AlreadyOwned = 3,
}

/// <summary>A relic or a hero, offered or already there.</summary>
public sealed class PortalSelectItemViewModel(int id, PortalRewardOption option, PortalOptionSelectionState selectionState, bool isButtonActive) : IViewModel
{
    /// <summary>
    /// Filled by injection and not by the constructor, so the texts below can be read only after
    /// that has happened.
    /// </summary>
    [Inject] ILocalizationProvider _localizationProvider = null!;

    public int Id => id;

    public PortalOptionSelectionState SelectionState { get; set; } = selectionState;

    public bool IsSelected => SelectionState == PortalOptionSelectionState.Selected;

    public bool IsButtonActive => isButtonActive;

    public PortalRewardOption Option => option;

    public InventoryItem? Character => option.CharacterData;

    /// <summary>
    /// An option without a relic must carry CharacterData, or this throws; Description and Tier
    /// rely on the same rule.
    /// </summary>
    public string Title => _localizationProvider.Get(option.RelicData is { } relic ? relic.LocalizedNameKey! : option.CharacterData!.DisplayNameKey!);

    public string Description => option.RelicData is { } relic ? _localizationProvider.Get(relic.Description!)
        : _localizationProvider.Get($"FactionColor.{option.CharacterData!.Faction}");

    public string Tier => option.RelicData is { } relic ? _localizationProvider.Get(relic.LocalizedTierKey)
        : _localizationProvider.Get("Portal.Heroes.Level", option.CharacterData!.Level.ToString(CultureInfo.CurrentCulture));

    public string PortraitImagePath => option.RelicData is { } relic ? $"items/{relic.ArtAssetId}" : "";

    /// <summary>Good, Awesome or Ultra, as the frames are called.</summary>
    public string PortraitFrameImagePath => option.RelicData is { } relic ? $"interface/Slot-{relic.Tier}" : "";
}

/// <summary>The choice that is open.</summary>
public sealed class PortalSelectViewModel : IViewModel
{
    public PortalSelectViewModel(PortalModel run) => Options =
    [
        .. run.PortalOptions.Select((option, i) => new PortalSelectItemViewModel(i, option, PortalOptionSelectionState.None, isButtonActive: true)),
    ];

    public IReadOnlyList<PortalSelectItemViewModel> Options { get; }

    public bool OptionSelected => Options.Any(option => option.IsSelected);

    /// <summary>
    /// With three options, index 1 leaves them NotSelected, Selected, NotSelected. An index that
    /// fits none clears the choice, and OptionSelected turns false.
    /// </summary>
    public void UpdateSelectedOption(int index)
    {
        foreach (var option in Options)
            option.SelectionState = option.Id == index ? PortalOptionSelectionState.Selected : PortalOptionSelectionState.NotSelected;
    }
}

/// <summary>What the run has found.</summary>
public sealed class PortalRelicListViewModel(IReadOnlyList<Model.Relic> relics) : IViewModel
{
    public IReadOnlyList<PortalSelectItemViewModel> Relics { get; } =
        [.. relics.Select((relic, i) => new PortalSelectItemViewModel(i, PortalRewardOption.FromRelic(relic), PortalOptionSelectionState.AlreadyOwned, isButtonActive: false))];
}

/// <summary>Everybody who can fight here, and how they are.</summary>
public sealed class PortalCharacterListViewModel(IEnumerable<ICharacterItem> characters, IReadOnlyList<CharacterParticipation> participations) : IViewModel
{
    public IReadOnlyList<TeamSelectionHeroModel> HeroRoster { get; } = CreateRoster(characters.SortRoster(), participations);

    /// <summary>
    /// Keeps the order it is given, so sorting is up to the caller, as HeroRoster does. Every
    /// character must be an InventoryItem, or the cast throws.
    /// </summary>
    public static IReadOnlyList<TeamSelectionHeroModel> CreateRoster(IEnumerable<ICharacterItem> characters, IReadOnlyList<CharacterParticipation> participations)
    {
        var stats = new PortalCharacterGameplayStatsFactory(participations);
        return [.. characters.Select(character => new TeamSelectionHeroModel((InventoryItem)character, stats.Create(character), showGameplayStats: true))];
    }
}

/// <summary>Wounds and mana come along from battle to battle.</summary>
public sealed class PortalCharacterGameplayStatsFactory : ICharacterGameplayStatsFactory
{
    readonly Dictionary<long, CharacterParticipation> _participations;

    public PortalCharacterGameplayStatsFactory(IEnumerable<CharacterParticipation> participations)
    {
        participations.ThrowIfNull(nameof(participations));
        // The sequence is read once, here; a RefId that occurs twice throws.
        _participations = participations.ToDictionary(participation => participation.Character!.RefId);
    }

    /// <summary>
    /// Somebody who has not taken part yet is no error: they get health 1 and mana 0.
    /// </summary>
    public CharacterGameplayStats Create(ICharacterItem character) => _participations.TryGetValue(character.RefId, out var participation)
        ? new((float)participation.HealthPercentage, (float)participation.ManaPercentage)
        : new(1, 0);
}
