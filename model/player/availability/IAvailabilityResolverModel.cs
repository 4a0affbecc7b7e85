namespace Corvel.Model;

/// <summary>Tells what is open to the player.</summary>
public interface IAvailabilityResolverModel
{
    bool EvaluateRule(string rule);
}
