namespace Corvel;

/// <summary>
/// Gives back what was only needed to open a screen, once it has stood for a moment and nobody touches it: other threads do it, and
/// need some of the processor for that. Fights are tidied up behind their curtain.
/// </summary>
sealed class Housekeeper
{
    const double Calm = 4.5;

    /// <summary>Less is not worth the work.</summary>
    const long Worth = 48 << 20;

    string? _screen;
    double _calmFrom = double.MaxValue;
    long _needed;

    /// <param name="screen">The state on top.</param>
    public void Watch(string? screen)
    {
        if (screen != _screen)
            (_screen, _calmFrom) = (screen, screen == "CombatState" ? double.MaxValue : Time.UnscaledNow + Calm);
        if (Time.UnscaledNow < _calmFrom) return;
        if (Input.Touches.Count > 0)
        {
            _calmFrom = Time.UnscaledNow + Calm;
            return;
        }
        _calmFrom = double.MaxValue;
        if (Environment.WorkingSet - _needed < Worth) return;
        Engine.Assets.UnloadUnused();
        _needed = Environment.WorkingSet;
    }
}
