namespace Corvel.UI.GamingTable;

/// <summary>Who lends the table its level, and who borrows it.</summary>
public sealed class GamingTableViewModel(IGamingTableDefinitionProvider definitions, PlayerModel player, CommandPipeline pipeline, IBrenmoorHeroManager heroTrack) : IViewModel
{
    const int MaxShownLockedSlots = 10;

    GamingTableModel Table => player.GamingTable!;

    /// <summary>Every seat that is there, the next to buy, and some of those that come after it.</summary>
    public IEnumerable<GamingTableSlotViewModel> Slots =>
        Enumerable.Range(0, Math.Min(definitions.GetTotalGamingTableSlotCount(), Table.GetUnlockedSlotCount() + 1 + MaxShownLockedSlots)).Select(GetSlot);

    public GamingTableSlotViewModel GetSlot(int index) => new(index, definitions.GetGamingTableSlotDefinition(index)!, Table, pipeline, Candidates.Any);

    /// <summary>The best first. The last one's level is the table's.</summary>
    public IReadOnlyList<ICharacterItem> TheTop5 => GamingTableModel.GetTop5(player.MainInventory);

    public int TeamLevel => Table.GetEffectiveLevel();

    /// <summary>False once all heroes climb together: then nobody needs a chair, and none is for sale.</summary>
    public bool IsOpen => !heroTrack.IsOnBrenmoorHeroLevelUpTrack;

    public bool IsOneOfTop5(IInventoryItem item) => TheTop5.Any(character => character.RefId == item.RefId);

    /// <summary>One of each hero and number of stars who could sit down.</summary>
    public IEnumerable<InventoryItem> Candidates => IsOpen
        ? player.MainInventory.Characters.Cast<InventoryItem>()
            .DistinctBy(character => (character.Rarity, character.DefinitionId))
            .Where(character => !IsOneOfTop5(character) && !Table.IsItemOccupyingASlot(character))
        : [];

    [BindingUpdateInterval(1)]
    public bool CanSitDown => Candidates.Any() && Table.GetNextOpenAndAvailableSlotIndex(pipeline.Time) >= 0;

    /// <summary>What there is to know about the table right now.</summary>
    public string LineKey =>
        !IsOpen ? "GamingTable.OnTrack"
        : Candidates.Any() || Table.GetFilledSlotCount() > 0 ? "GamingTable.Lenders"
        : "GamingTable.Empty";
}
