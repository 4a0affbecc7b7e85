namespace Corvel.UI.Meta;

using Corvel.Model;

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
