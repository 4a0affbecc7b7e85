namespace Corvel.UI.GamingTable;

/// <summary>The player touched a seat, whatever state it is in.</summary>
public sealed class SelectGamingTableSlotClientCommand : IClientCommand
{
    public int Index { get; set; }
}

/// <summary>Somebody shall sit down, on whichever seat is free.</summary>
public sealed class TakeSeatClientCommand : IClientCommand;

/// <summary>Yes, for that price.</summary>
public sealed class PurchaseGamingTableClientCommand : IClientCommand
{
    public int Index { get; set; }
}

/// <summary>Yes, the hero gets up.</summary>
public sealed class RemoveHeroFromSlotGamingTableClientCommand : IClientCommand
{
    public int Index { get; set; }
}

/// <summary>Yes, the hero sits down.</summary>
public sealed class GamingTableAddToSlotClientCommand : IClientCommand;

public sealed class GamingTableCancelSlottingCommand : IClientCommand;

/// <summary>The player chose something, or takes the choice back.</summary>
public sealed class ItemSelectionPopupSelectClientCommand : IClientCommand
{
    public InventoryItem? Item { get; set; }
}

public sealed class ItemSelectionPopupConfirmationClientCommand : IClientCommand;
