namespace Orlend.Sdk.Iap;

/// <summary>Notes in the wallet that the player is at the store's counter.</summary>
public sealed class StartPurchaseCommand(Purchase purchase) : ModelCommand
{
    public Purchase Purchase { get; set; } = purchase;

    public StartPurchaseCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context) => context.SendWalletCommand(new StartPurchaseSharedCommand { Purchase = Purchase });
}
