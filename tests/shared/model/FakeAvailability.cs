/*
 * Decides availability from what a test sets: one rule text and a set of features, along with the
 * dates of the definition asked about. IsDefinitionAvailable combines dates and rule, and
 * GetAvailableDefinitions filters with it; the feature questions all end in a lookup in the set.
 */
namespace Corvel.Tests;

/// <summary>
/// A player for whom content is open between its dates, for whom one rule alone holds, and who has the
/// features that a test gives.
/// </summary>
public sealed class FakeAvailability : IAvailabilityResolverModel
{
    readonly HashSet<FeatureUnlock> features;

    public FakeAvailability(params IEnumerable<FeatureUnlock> features) => this.features = [.. features];

    public string Rule { get; init; } = "true";

    public long RefId { get; set; }

    public void InitializeResolver(
        IFeatureUnlockDefinitionProvider featureUnlockProvider, ExpressionEvaluator expressionEvaluator) =>
        throw new NotSupportedException();

    public IReadOnlyList<T> GetAvailableDefinitions<T>(IEnumerable<T> definitions, long time)
        where T : IAvailabilityDefinition => [.. definitions.Where(definition => IsDefinitionAvailable(definition, time))];

    public bool IsFeatureUnlocked(FeatureUnlock feature) => features.Contains(feature);

    public bool IsFeatureUnlocked(string feature) => IsFeatureUnlocked(Enum.Parse<FeatureUnlock>(feature));

    public bool IsFeatureMasterEnabled(FeatureUnlock feature) => IsFeatureUnlocked(feature);

    public bool IsFeatureMasterEnabled(string feature) => IsFeatureUnlocked(feature);

    /// <summary>
    /// Compares texts and evaluates nothing, so a rule holds when it is spelled exactly like Rule.
    /// </summary>
    public bool EvaluateRule(string rule) => rule == Rule;

    public bool IsDefinitionAvailable(IAvailabilityDefinition? definition, long time)
    {
        // Both dates are exclusive and 0 means no limit: with 100 and 200, the times 101 to 199
        // are open.
        if (definition is ITimedAvailabilityDefinition { HasTimedAvailability: true } timed
            && ((timed.StartDate != 0 && time <= timed.StartDate) || (timed.EndDate != 0 && time >= timed.EndDate)))
            return false;
        // Null and definitions without a rule count as available here.
        return definition is not IRuleAvailabilityDefinition { HasAvailabilityRule: true } ruled
            || EvaluateRule(ruled.AvailabilityRule!);
    }
}
