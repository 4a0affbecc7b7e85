namespace Corvel.Tests;

using Corvel.Model;
using Corvel.Model.Ged.Abstraction;

/// <summary>A player for whom content is open between its dates, and for whom the rule "true" is the only one that holds.</summary>
public sealed class FakeAvailability : IAvailabilityResolverModel
{
    public bool EvaluateRule(string rule) => rule == "true";

    public bool IsDefinitionAvailable(IAvailabilityDefinition definition, long time)
    {
        if (definition is ITimedAvailabilityDefinition { HasTimedAvailability: true } timed
            && ((timed.StartDate != 0 && time <= timed.StartDate) || (timed.EndDate != 0 && time >= timed.EndDate)))
            return false;
        return definition is not IRuleAvailabilityDefinition { HasAvailabilityRule: true } ruled
            || EvaluateRule(ruled.AvailabilityRule!);
    }
}
