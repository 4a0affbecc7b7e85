namespace Orlend.Sdk.Analytics.Callback;

/// <summary>Asks the game service for a value about the player; no model changes.</summary>
public sealed class UpdateAnalyticsValueCommand : ModelCommand
{
    public AnalyticsValueType ValueType;

    public UpdateAnalyticsValueCommand()
    {
    }

    public UpdateAnalyticsValueCommand(AnalyticsValueType valueType) => ValueType = valueType;

    public override void Execute(ModelCommandContext context) =>
        context.BroxContext.AnalyticService.RequestValue(context.Time, ValueType);
}
