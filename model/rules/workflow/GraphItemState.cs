namespace Orlend.Sdk.MissionManagement;

/// <summary>A node or edge with what the last update found out about it.</summary>
public sealed class GraphItemState<T>
{
    internal const MissionStateFlags Unreached = MissionStateFlags.Inaccessible | MissionStateFlags.Locked;

    public MissionStateFlags CurrentState { get; set; }

    public T Item { get; set; } = default!;

    public GraphItemFlags Flags { get; set; }

    public bool IsEntry => Flags.HasFlag(GraphItemFlags.Entry);

    public bool IsExit => Flags.HasFlag(GraphItemFlags.Exit);

    /// <summary>For reading a saved graph.</summary>
    public GraphItemState()
    {
    }

    public GraphItemState(T item)
    {
        Item = item;
        CurrentState = Unreached;
    }
}
