namespace Corvel.Monkey;

using System.Diagnostics;

/// <summary>Lets somebody watch a run at the speed of play. The frames stay those of the run, or it would go another way.</summary>
sealed class RunWindow : IDisposable
{
    readonly Stopwatch _clock = Stopwatch.StartNew();
    double _next;
    GameWindow? _window;
    World? _world;

    /// <summary>Waits until it is time for the next frame.</summary>
    public void Show(float frame)
    {
        // The tester closes the game and starts it again; then there is another world to look at.
        if (_world != World.Current)
        {
            _window?.Dispose();
            (_world, _window) = (World.Current, new(World.Current, "Brenmoor, played by the tester"));
        }
        if (!_window!.Refresh()) Environment.Exit(0);
        _next = Math.Max(_next + frame, _clock.Elapsed.TotalSeconds);
        Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, _next - _clock.Elapsed.TotalSeconds)));
    }

    public void Dispose() => _window?.Dispose();
}
