namespace Corvel.UI.RosterView;

/// <summary>Every hero of the player, or those of one craft.</summary>
public sealed class RosterViewModel(PlayerModel player, ICharacterUpgradeProvider characterUpgradeProvider, int heroesOfTheGame) : IViewModel
{
    static readonly FactionColor[] Colors = [FactionColor.R, FactionColor.G, FactionColor.B, FactionColor.L, FactionColor.D];

    FactionColor _colorFilter;

    public bool FilterByColor { get; private set; }

    public bool ShowsAll => !FilterByColor;

    public IEnumerable<InventoryItem> Characters =>
        player.MainInventory.Characters.Where(character => !FilterByColor || character.Faction == _colorFilter).SortRoster().Cast<InventoryItem>();

    /// <summary>How many different heroes the player has met, and how many there are.</summary>
    public object[] WhoHasTurnedUp => [player.MainInventory.CharacterCatalog.CharacterEntries.Count, heroesOfTheGame];

    /// <summary>Heroes for whom somebody could make room.</summary>
    public int PromotableCount => player.MainInventory.Characters.Count(character => character.CanCharacterBePromotedLazy(player.MainInventory, characterUpgradeProvider));

    public bool SomebodyCanRise => PromotableCount > 0;

    public IEnumerable<FactionViewModel> FactionColorViewModels => Colors.Select(color => new FactionViewModel(color, ColorIsSelected(color)));

    public bool ColorIsSelected(FactionColor color) => FilterByColor && color == _colorFilter;

    public void SetColorFilter(FactionColor color) => (FilterByColor, _colorFilter) = (true, color);

    public void ClearColorFilter() => FilterByColor = false;
}
