namespace Corvel.Battle.HUD;

/// <summary>Tells a tap on a fighter from a finger that is held there. A press is one or the other, never both.</summary>
sealed class PressTracker(float holdSec)
{
    double? _startTime;

    public bool HoldRegistered { get; private set; }

    public void Begin() => (_startTime, HoldRegistered) = (Time.Now, false);

    /// <summary>Ask each frame; true once, when the finger has been held long enough.</summary>
    public bool BecomesHold()
    {
        if (_startTime is not { } start || HoldRegistered || Time.Now - start < holdSec) return false;
        return HoldRegistered = true;
    }

    /// <summary>Forgets the press; true if it had been a hold.</summary>
    public bool End()
    {
        var wasHold = HoldRegistered;
        (_startTime, HoldRegistered) = (null, false);
        return wasHold;
    }
}
