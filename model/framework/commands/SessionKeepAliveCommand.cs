namespace Orlend.Sdk.Pipeline;

using Orlend.Sdk.ModelFramework;

/// <summary>Changes nothing; only tells the service that the player is still there.</summary>
public sealed class SessionKeepAliveCommand : ModelCommand, IReadOnlyModelCommand;
