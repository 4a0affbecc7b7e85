namespace Orlend.Sdk.ModelFramework;

/// <summary>Takes the next message out of the player's inbox; its command runs as soon as this one has finished.</summary>
public sealed class ExecuteInboxCommand : ModelCommand
{
    public override void Execute(ModelCommandContext context)
    {
        context.AnalyticsManager.TrackAnalytics = false;
        context.ModelService.ExecuteInboxCommand();
    }
}
