namespace Corvel.DevTools;

/// <summary>How long frames took, over the last seconds.</summary>
public sealed class FpsStatistics
{
    const double UpdateIntervalSeconds = 5;

    readonly System.Diagnostics.Stopwatch _clock = System.Diagnostics.Stopwatch.StartNew();
    double _intervalStart, _lastFrame, _slowest, _fastest = double.MaxValue;
    int _frames;

    public string Text { get; private set; } = "";

    /// <summary>Called once in each frame.</summary>
    public void Count()
    {
        var now = _clock.Elapsed.TotalSeconds;
        var frame = now - _lastFrame;
        (_lastFrame, _slowest, _fastest) = (now, Math.Max(_slowest, frame), Math.Min(_fastest, frame));
        _frames++;
        if (now - _intervalStart < UpdateIntervalSeconds) return;
        Text = string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"Avg FPS: {_frames / (now - _intervalStart):0.0} (fastest {_fastest * 1000:0.0}ms, slowest {_slowest * 1000:0.0}ms)");
        (_intervalStart, _frames, _slowest, _fastest) = (now, 0, 0, double.MaxValue);
    }
}
