namespace Corvel.DevTools;

using System.Diagnostics;

/// <summary>
/// Warns when the window waits while a picture is painted or read. Let whoever shows it wait unseen, as pages do, or ask for it
/// beforehand: <see cref="Stage.LookAhead"/>.
/// </summary>
sealed class StandstillWarning : IWorkListener
{
    /// <summary>In milliseconds.</summary>
    const double Long = 25;

    /// <summary>What is at work, with the time that belongs to pieces within it.</summary>
    readonly Stack<(WorkKind Kind, object? About, long Since, double Within)> _open = [];

    public void Begin(WorkKind kind, object? about) => _open.Push((kind, about, Stopwatch.GetTimestamp(), 0));

    public void End()
    {
        var (kind, about, since, within) = _open.Pop();
        var time = Stopwatch.GetElapsedTime(since).TotalMilliseconds;
        if (_open.TryPop(out var around)) _open.Push(around with { Within = around.Within + time });
        if (kind is WorkKind.Painting or WorkKind.Reading && time - within > Long)
            // For F3 alone: whoever starts the game for the first time would read dozens of these in the terminal.
            Log.Info($"The game stood still for {time - within:0} ms: {kind} {about}");
    }
}
