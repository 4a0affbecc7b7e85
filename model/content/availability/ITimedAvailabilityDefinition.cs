namespace Corvel.Model.Ged.Abstraction;

/// <summary>Content that is open from one moment to another, in Unix milliseconds; 0 leaves a side open.</summary>
public interface ITimedAvailabilityDefinition : IAvailabilityDefinition
{
    long StartDate { get; }

    long EndDate { get; }

    /// <summary>When false, nobody looks at the dates.</summary>
    bool HasTimedAvailability { get; }
}
