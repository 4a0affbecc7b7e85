namespace Corvel.Engine;

using System.Runtime.CompilerServices;

/// <summary>A scene that is being loaded or unloaded. It can be awaited.</summary>
public sealed class SceneOperation
{
    readonly TaskCompletionSource done = new();

    public bool IsDone => done.Task.IsCompleted;
    public float Progress => IsDone ? 1 : 0;
    public Task Task => done.Task;

    /// <summary>Called when the operation has ended, also by a failure.</summary>
    public event Action<SceneOperation>? Completed;

    public TaskAwaiter GetAwaiter() => done.Task.GetAwaiter();

    internal void End(Exception? error)
    {
        if (error is null) done.SetResult();
        else done.SetException(error);
        Completed?.Invoke(this);
    }
}
