namespace Corvel.Model;

/// <summary>Tells what is open to the player.</summary>
public interface IAvailabilityResolverModel : IFeatureUnlockResolver, IModel
{
    void InitializeResolver(IFeatureUnlockDefinitionProvider featureUnlockProvider, ExpressionEvaluator expressionEvaluator);

    /// <summary>Keeps the order of the definitions.</summary>
    IReadOnlyList<T> GetAvailableDefinitions<T>(IEnumerable<T> definitions, long time) where T : IAvailabilityDefinition;

    /// <summary>Whether dates and rule let the player have the content at that time, in Unix milliseconds.</summary>
    bool IsDefinitionAvailable(IAvailabilityDefinition? definition, long time);

    bool EvaluateRule(string rule);
}
