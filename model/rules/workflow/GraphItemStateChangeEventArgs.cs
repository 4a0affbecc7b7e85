/*
 * Tells event handlers which node or edge changed, with its flags before and after.
 */
namespace Orlend.Sdk.MissionManagement;

public sealed class GraphItemStateChangeEventArgs<T>(T item, MissionStateFlags oldState, MissionStateFlags newState) : EventArgs
{
    public T Item { get; } = item;

    public MissionStateFlags OldState { get; } = oldState;

    public MissionStateFlags NewState { get; } = newState;
}
