namespace Orlend.Sdk.ModelFramework;

/// <summary>Asks the game service to push inbox messages from now on.</summary>
public sealed class SubscribeInboxCommand : ModelCommand
{
    public override void Execute(ModelCommandContext context)
    {
        context.AnalyticsManager.TrackAnalytics = false;
        context.ModelService.SubscribeInbox();
    }
}
