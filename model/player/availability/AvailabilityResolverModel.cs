namespace Corvel.Model;

/// <summary>
/// Judges dates, rules and feature switches for one player. It remembers no answer: each holds for the player's state and
/// the time of the question only.
/// </summary>
public sealed class AvailabilityResolverModel
    : Orlend.Sdk.ModelFramework.Model, IAvailabilityResolverModel, ITaskUnlockResolver, IViewModel
{
    IFeatureUnlockDefinitionProvider _featureUnlockProvider = null!;
    ExpressionEvaluator _expressionEvaluator = null!;

    public void InitializeResolver(
        IFeatureUnlockDefinitionProvider featureUnlockProvider, ExpressionEvaluator expressionEvaluator)
    {
        featureUnlockProvider.ThrowIfNull(nameof(featureUnlockProvider));
        expressionEvaluator.ThrowIfNull(nameof(expressionEvaluator));
        _featureUnlockProvider = featureUnlockProvider;
        _expressionEvaluator = expressionEvaluator;
    }

    public IReadOnlyList<T> GetAvailableDefinitions<T>(IEnumerable<T> definitions, long time)
        where T : IAvailabilityDefinition => [.. definitions.Where(definition => IsDefinitionAvailable(definition, time))];

    public bool IsDefinitionAvailable(IAvailabilityDefinition? definition, long time) =>
        definition is not FeatureUnlockDefinition { MasterEnabled: false }
        && (definition is not ITimedAvailabilityDefinition timed || IsDefinitionAvailable(timed, time))
        && (definition is not IRuleAvailabilityDefinition ruled || IsDefinitionAvailable(ruled));

    /// <summary>The very milliseconds of start and end lie outside.</summary>
    public bool IsDefinitionAvailable(ITimedAvailabilityDefinition definition, long time) =>
        !definition.HasTimedAvailability
        || ((definition.StartDate == 0 || definition.StartDate < time) && (definition.EndDate == 0 || time < definition.EndDate));

    public bool IsDefinitionAvailable(IRuleAvailabilityDefinition definition) =>
        !definition.HasAvailabilityRule || EvaluateRule(definition.AvailabilityRule!);

    public bool EvaluateRule(string rule) => _expressionEvaluator.EvaluateValue(rule);

    public bool IsFeatureUnlocked(FeatureUnlock feature) => IsFeatureUnlocked(_featureUnlockProvider.GetDefinition(feature));

    public bool IsFeatureUnlocked(string feature) => IsFeatureUnlocked(ParseFeature(feature));

    public bool IsFeatureUnlocked(FeatureUnlockDefinition? definition) =>
        definition is { MasterEnabled: true } && IsDefinitionAvailable(definition);

    public bool IsFeatureMasterEnabled(FeatureUnlock feature) => _featureUnlockProvider.GetDefinition(feature).MasterEnabled;

    public bool IsFeatureMasterEnabled(string feature) => IsFeatureMasterEnabled(ParseFeature(feature));

    public bool IsTaskUnlocked(ITaskModel task) =>
        task.GetDeepLinkFeatureUnlockRequirement() is not { Length: > 0 } requirement
        || !EnumExtensions.TryParseMember<FeatureUnlock>(requirement, out var feature)
        || IsFeatureUnlocked(feature);

    static FeatureUnlock ParseFeature(string feature) => EnumExtensions.TryParseMember<FeatureUnlock>(feature, out var parsed)
        ? parsed
        : throw new InvalidOperationException(
            $"Couldn't parse FeatureUnlock, value {feature} was not a valid enumeration.");
}
