namespace Corvel.Model.Ged.Abstraction;

/// <summary>Content that is open while a rule about the player holds.</summary>
public interface IRuleAvailabilityDefinition : IAvailabilityDefinition
{
    string? AvailabilityRule { get; }

    /// <summary>When false, nobody evaluates the rule.</summary>
    bool HasAvailabilityRule { get; }
}
