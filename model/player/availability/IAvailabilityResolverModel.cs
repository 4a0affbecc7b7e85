namespace Corvel.Model;

using Corvel.Model.Ged.Abstraction;

/// <summary>Tells what is open to the player.</summary>
public interface IAvailabilityResolverModel
{
    bool EvaluateRule(string rule);

    /// <summary>Whether dates and rule let the player have the content at that time, in Unix milliseconds.</summary>
    bool IsDefinitionAvailable(IAvailabilityDefinition definition, long time);
}
