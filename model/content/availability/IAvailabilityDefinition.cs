namespace Corvel.Model.Ged.Abstraction;

/// <summary>Content that is not open to everybody at all times.</summary>
public interface IAvailabilityDefinition;
