namespace Orlend.Sdk.StateManagement;

/// <summary>One change on the way of a routing, and the state in which it arrives.</summary>
public sealed class RouteStep(IApplicationState state, StateChangeType changeType)
{
    public IApplicationState State { get; } = state;

    public StateChangeType ChangeType { get; } = changeType;

    public object? Data { get; set; }

    public override string ToString() => $"[{ChangeType} to {State.Id}]";
}
