namespace Corvel.Engine;

using System.Collections;

/// <summary>
/// A sequence that goes on frame by frame. It may yield null, a <see cref="Wait"/>, a task, another routine, or an
/// iterator that runs as a part of it. It ends with the activity of its object.
/// </summary>
public sealed class Routine
{
    readonly Stack<IEnumerator> steps = [];
    readonly Clock clock;
    object? pause;
    double due;
    int pausedIn;

    internal Routine(SceneObject owner, IEnumerator steps, Clock clock)
    {
        Owner = owner;
        this.steps.Push(steps);
        this.clock = clock;
    }

    public SceneObject Owner { get; }
    public bool IsRunning => steps.Count > 0;

    /// <summary>Ends the routine; its "finally" blocks run.</summary>
    public void Stop()
    {
        while (steps.TryPop(out var step))
        {
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                LogFailure(exception);
            }
        }
    }

    internal void GoOn(bool atFrameEnd)
    {
        if (IsRunning && IsPauseOver(atFrameEnd)) Advance();
    }

    internal void Advance()
    {
        try
        {
            while (steps.TryPeek(out var step))
            {
                if (!step.MoveNext())
                {
                    // Stopped from inside: nothing is left to pop.
                    if (steps.Count > 0) steps.Pop();
                    (step as IDisposable)?.Dispose();
                    continue;
                }
                if (!IsRunning) return;
                if (step.Current is IEnumerator inner)
                {
                    steps.Push(inner);
                    continue;
                }
                Pause(step.Current);
                return;
            }
        }
        catch (Exception exception)
        {
            LogFailure(exception);
            Stop();
        }
    }

    void Pause(object? reason)
    {
        pause = reason;
        pausedIn = clock.Frame;
        due = reason is Wait wait ? clock.Now + wait.Length : 0;
        if (reason is not (null or Wait or Task or Routine))
            throw new InvalidOperationException($"A routine cannot wait for a {reason.GetType().Name}.");
    }

    bool IsPauseOver(bool atFrameEnd)
    {
        if (pause is Wait { Until: Wait.Kind.FrameEnd }) return atFrameEnd;
        if (atFrameEnd || pausedIn == clock.Frame) return false;
        return pause switch
        {
            Wait => due <= clock.Now + 1e-6,
            Task task => task.IsCompleted,
            Routine other => !other.IsRunning,
            _ => true,
        };
    }

    void LogFailure(Exception exception) => Log.Error($"A routine of \"{Owner.Path}\" failed", exception);
}
