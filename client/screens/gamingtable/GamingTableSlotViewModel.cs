namespace Corvel.UI.GamingTable;

public enum GamingTableSlotState
{
    /// <summary>To be bought once those before it are there.</summary>
    Later,
    ForSale,
    Free,
    Occupied,
    CoolingDown,

    /// <summary>There is nobody left who could sit down.</summary>
    FreeForNobody,
}

/// <summary>One seat at the table.</summary>
public sealed class GamingTableSlotViewModel(int index, GamingTableSlotDefinition definition, GamingTableModel table, CommandPipeline pipeline, Func<bool> somebodyCanSit) : IViewModel
{
    public int Index { get; } = index;

    public GamingTableSlotModel? Slot => table.IsUnlocked(Index) ? table.GetSlot(Index) : null;

    public bool IsUnlocked => Slot is not null;

    public InventoryItem? Item => Slot?.GetItem();

    public bool HasItemAssigned => Item is not null;

    public bool IsOnCooldown => Slot?.IsOnCooldown(pipeline.Time) == true;

    public long CooldownEndTime => Slot?.GetCooldownEndTime() ?? 0;

    [BindingUpdateInterval(1)]
    public GamingTableSlotState State =>
        !IsUnlocked ? Index == table.GetNextLockedSlotIndex() ? GamingTableSlotState.ForSale : GamingTableSlotState.Later
        : HasItemAssigned ? GamingTableSlotState.Occupied
        : IsOnCooldown ? GamingTableSlotState.CoolingDown
        : somebodyCanSit() ? GamingTableSlotState.Free
        : GamingTableSlotState.FreeForNobody;

    /// <summary>None for seats that are there, or cannot be bought yet.</summary>
    public string? UnlockCost => State == GamingTableSlotState.ForSale ? definition.UnlockPrice : null;

    /// <summary>None unless there is a wait to skip.</summary>
    public string? SkipCost => IsOnCooldown ? pipeline.GetConfigProvider().GetGamingTableSlotCooldownSkipPrice() : null;
}
