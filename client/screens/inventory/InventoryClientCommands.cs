namespace Corvel.UI;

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
