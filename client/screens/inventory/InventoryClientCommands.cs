namespace Corvel.UI;

/// <summary>The player looks for one kind of things.</summary>
public sealed class FilterInventoryClientCommand : IClientCommand
{
    /// <summary>The name of an <see cref="InventoryViewFilterState"/>.</summary>
    public string Filter = "";
}

/// <summary>So many are to be opened.</summary>
public sealed class SetClaimAmountClientCommand : IClientCommand
{
    public long Amount { get; set; }
}

public sealed class ChangeClaimAmountClientCommand : IClientCommand
{
    public long AmountDelta { get; set; }
}

public sealed class ClaimGeneratorItemClientCommand : IClientCommand;

public sealed class ClaimShardItemClientCommand : IClientCommand;
