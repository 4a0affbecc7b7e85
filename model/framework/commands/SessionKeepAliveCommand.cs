namespace Orlend.Sdk.Pipeline;

/// <summary>Changes nothing; only tells the service that the player is still there.</summary>
public sealed class SessionKeepAliveCommand : ModelCommand, IReadOnlyModelCommand;
