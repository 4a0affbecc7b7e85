namespace Orlend.Sdk.Iap;

/// <summary>Asks for the player's wallet, or makes one.</summary>
public sealed class LoadWalletCommand : ModelCommand
{
    public override void Execute(ModelCommandContext context)
    {
        context.AnalyticsManager.TrackAnalytics = false;
        context.LoadOrCreateWallet();
    }
}
