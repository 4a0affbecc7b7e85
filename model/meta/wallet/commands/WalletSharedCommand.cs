namespace Brox.Sdk.Iap;

/// <summary>A change to the player's wallet, of which analytics hear.</summary>
public abstract class WalletSharedCommand : SharedCommand
{
    public sealed override void Execute(SharedCommandContext context)
    {
        if (Change((WalletModel)context.SharedModel, context.BroxContext) is { } purchase)
            context.BroxContext.AnalyticService.SendPurchaseEvent(purchase);
    }

    /// <returns>The purchase that is to be reported; none when nothing has happened.</returns>
    protected abstract Purchase? Change(WalletModel wallet, ICommandExecutionContext2 services);
}
