namespace Corvel.Engine;

using System.Runtime.CompilerServices;

/// <summary>Awaits a moment of the frame without leaving anything to collect. An empty one does not wait.</summary>
public readonly struct FrameWait : ICriticalNotifyCompletion
{
    readonly List<(Action Continue, int Frame)>? queue;
    readonly int frame;

    internal FrameWait(List<(Action, int)> queue, int frame)
    {
        this.queue = queue;
        this.frame = frame;
    }

    public bool IsCompleted => queue is null;
    public FrameWait GetAwaiter() => this;
    public void GetResult() { }
    public void OnCompleted(Action continuation) => queue!.Add((continuation, frame));
    public void UnsafeOnCompleted(Action continuation) => queue!.Add((continuation, frame));
}
