namespace Corvel.UI.RosterView;

/// <summary>Every hero of the player, or those of one craft.</summary>
public sealed class RosterViewModel(PlayerModel player) : IViewModel
{
    static readonly FactionColor[] Colors = [FactionColor.R, FactionColor.G, FactionColor.B, FactionColor.L, FactionColor.D];

    FactionColor _colorFilter;

    public bool FilterByColor { get; private set; }

    public bool ShowsAll => !FilterByColor;

    public IEnumerable<InventoryItem> Characters =>
        player.MainInventory.Characters.Where(character => !FilterByColor || character.Faction == _colorFilter).SortRoster().Cast<InventoryItem>();

    public IEnumerable<FactionViewModel> FactionColorViewModels => Colors.Select(color => new FactionViewModel(color, ColorIsSelected(color)));

    public bool ColorIsSelected(FactionColor color) => FilterByColor && color == _colorFilter;

    public void SetColorFilter(FactionColor color) => (FilterByColor, _colorFilter) = (true, color);

    public void ClearColorFilter() => FilterByColor = false;
}
