namespace Corvel.DevTools;

using System.Diagnostics;

/// <summary>
/// Warns when the window waits while a picture is painted or read. Let whoever shows it wait unseen, as pages do, or ask for it
/// beforehand: <see cref="Stage.LookAhead"/>.
/// </summary>
sealed class StandstillWarning : IWorkListener
{
    static readonly TimeSpan Long = TimeSpan.FromMilliseconds(25);

    readonly Stack<(WorkKind Kind, object? About, long Since)> _open = [];

    public void Begin(WorkKind kind, object? about) => _open.Push((kind, about, Stopwatch.GetTimestamp()));

    public void End()
    {
        var (kind, about, since) = _open.Pop();
        if (kind is WorkKind.Painting or WorkKind.Reading && Stopwatch.GetElapsedTime(since) is var time && time > Long)
            Log.Warning($"The game stood still for {time.TotalMilliseconds:0} ms: {kind} {about}");
    }
}
