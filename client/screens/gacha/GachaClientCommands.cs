namespace Corvel.UI.Meta;

public sealed class PurchaseOneGachaClientCommand : IClientCommand
{
    public GachaDataViewModel? Gacha { get; set; }
}

public sealed class PurchaseTenGachaClientCommand : IClientCommand
{
    public GachaDataViewModel? Gacha { get; set; }
}

/// <summary>The player has seen who came.</summary>
public sealed class CollectGachaResultsClientCommand : IClientCommand;
