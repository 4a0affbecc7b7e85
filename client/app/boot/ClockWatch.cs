namespace Corvel;

/// <summary>
/// Notices when the machine's clock was set back: whatever has been noted since then lies ahead, and would wait for it. A start of
/// the game brings all of it back.
/// </summary>
sealed class ClockWatch
{
    /// <summary>Machines that keep their clock right move it by less.</summary>
    static readonly TimeSpan Tolerance = TimeSpan.FromMinutes(1);

    DateTimeOffset _latest;

    public bool IsSetBack(DateTimeOffset now)
    {
        if (now > _latest) _latest = now;
        return now < _latest - Tolerance;
    }
}
