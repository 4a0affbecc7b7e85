namespace Brox.Sdk.Iap;

/// <summary>The player is at the store's counter.</summary>
public sealed class StartPurchaseSharedCommand : WalletSharedCommand
{
    public Purchase Purchase { get; set; } = null!;

    protected override Purchase Change(WalletModel wallet, ICommandExecutionContext2 services)
    {
        wallet.AddPurchase(Purchase);
        return Purchase;
    }
}
