namespace Orlend.Sdk.Analytics.Callback;

/// <summary>Asks the game service for a value about the player; no model changes.</summary>
public sealed class UpdateAnalyticsValueCommand(AnalyticsValueType valueType) : ModelCommand
{
    public AnalyticsValueType ValueType = valueType;

    public UpdateAnalyticsValueCommand() : this(default) { }

    public override void Execute(ModelCommandContext context) =>
        context.BroxContext.AnalyticService.RequestValue(context.Time, ValueType);
}
