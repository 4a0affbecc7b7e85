namespace Corvel.UI.Meta;

/// <summary>Looks at what another gacha offers.</summary>
public sealed class SelectGachaTabClientCommand : IClientCommand
{
    public GachaDataViewModel? Gacha { get; set; }
}

public sealed class PurchaseOneGachaClientCommand : IClientCommand
{
    public GachaDataViewModel? Gacha { get; set; }
}

public sealed class PurchaseTenGachaClientCommand : IClientCommand
{
    public GachaDataViewModel? Gacha { get; set; }
}

/// <summary>The player turns one card over.</summary>
public sealed class RevealGachaResultClientCommand : IClientCommand
{
    public InventoryItem? Item { get; set; }
}

/// <summary>The player has all cards turned over, one after another.</summary>
public sealed class RevealAllGachaResultsClientCommand : IClientCommand;

/// <summary>They shall turn over faster.</summary>
public sealed class SkipRevealGachaResultsClientCommand : IClientCommand;

/// <summary>The player has seen who came.</summary>
public sealed class CollectGachaResultsClientCommand : IClientCommand;
