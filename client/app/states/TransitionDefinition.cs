namespace Orlend.Sdk.StateManagement;

/// <summary>An allowed change; without a source it is allowed from everywhere.</summary>
public sealed record TransitionDefinition(IApplicationState? FromState, IApplicationState ToState, Type? TransitionHandler);
