namespace Orlend.Sdk.PlayerGroups;

/// <summary>Nobody has the shared model any more that the player wanted.</summary>
public sealed class SharedModelMissingException(Guid id) : Exception($"The shared model {id} is gone.");
