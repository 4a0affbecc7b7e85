namespace Orlend.Sdk.Iap;

/// <summary>Notes in the wallet that the player is at the store's counter.</summary>
public sealed class StartPurchaseCommand : ModelCommand
{
    public Purchase Purchase { get; set; } = null!;

    public StartPurchaseCommand()
    {
    }

    public StartPurchaseCommand(Purchase purchase) => Purchase = purchase;

    public override void Execute(ModelCommandContext context) => context.SendWalletCommand(new StartPurchaseSharedCommand { Purchase = Purchase });
}
