namespace Corvel.UI.RosterView;

/// <summary>Every hero of the player, or those of one craft.</summary>
public sealed class RosterViewModel(PlayerModel player, ICharacterUpgradeProvider characterUpgradeProvider, IReadOnlyList<CharacterDefinition> heroesOfTheGame) : IViewModel
{
    static readonly FactionColor[] Colors = [FactionColor.R, FactionColor.G, FactionColor.B, FactionColor.L, FactionColor.D];

    /// <summary>Two rows.</summary>
    const int MostBesideMissing = 8;

    FactionColor _colorFilter;

    public bool FilterByColor { get; private set; }

    public bool ShowsAll => !FilterByColor;

    public IEnumerable<InventoryItem> Characters =>
        player.MainInventory.Characters.Where(character => !FilterByColor || character.Faction == _colorFilter).SortRoster().Cast<InventoryItem>();

    /// <summary>How many different heroes the player has met, and how many there are.</summary>
    public object[] WhoHasTurnedUp => [player.MainInventory.CharacterCatalog.CharacterEntries.Count, heroesOfTheGame.Count];

    /// <summary>Those of the craft that is looked at.</summary>
    public IReadOnlyList<CatalogEntryViewModel> Missing =>
    [
        .. heroesOfTheGame
            .Where(hero => (!FilterByColor || hero.Faction == _colorFilter) && !player.MainInventory.CharacterCatalog.CharacterEntries.Contains(hero.Id))
            .Select(hero => new CatalogEntryViewModel(hero, hasBeenCollected: false)),
    ];

    public int MissingCount => Missing.Count;

    /// <summary>As long as the page has room for them.</summary>
    public bool ShowsMissing => MissingCount > 0 && Characters.Count() <= MostBesideMissing;

    /// <summary>Heroes for whom somebody could make room.</summary>
    public int PromotableCount => PromotableHeroes.Count(player, characterUpgradeProvider);

    public bool SomebodyCanRise => player.MainInventory.ContainsPromotableCharacters(characterUpgradeProvider);

    public IEnumerable<FactionViewModel> FactionColorViewModels => Colors.Select(color => new FactionViewModel(color, ColorIsSelected(color)));

    public bool ColorIsSelected(FactionColor color) => FilterByColor && color == _colorFilter;

    public void SetColorFilter(FactionColor color) => (FilterByColor, _colorFilter) = (true, color);

    public void ClearColorFilter() => FilterByColor = false;
}
