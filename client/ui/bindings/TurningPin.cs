namespace Corvel.UI;

/// <summary>Turns in the place of a button's label while the player has to wait for what the button does.</summary>
sealed class TurningPin(SceneObject button) : IDisposable
{
    const string Template = "ui/parts/Pin";

    /// <summary>Seconds in which nobody has noticed yet.</summary>
    const double Patience = .3;

    const float TurnsEachSecond = 1;
    const int Steps = 8;

    readonly double _start = Time.UnscaledNow;
    readonly List<(CanvasGroup Group, float Alpha)> _hidden = [];
    SceneObject? _pin;

    /// <summary>Call once a frame.</summary>
    public void Update()
    {
        var waited = Time.UnscaledNow - _start;
        if (waited < Patience || !button.IsAlive) return;
        // What a popup covers needs no pin: the player is busy there.
        if (Popups.Visible is [.., var popup] && popup != button.InParents<Popup>()) Dispose();
        else Show(waited);
    }

    public void Dispose()
    {
        _pin?.Destroy();
        _pin = null;
        foreach (var (group, alpha) in _hidden) group.Alpha = alpha;
        _hidden.Clear();
    }

    void Show(double waited)
    {
        if (_pin is null)
        {
            foreach (var child in button.Children)
            {
                var group = child.GetOrAdd<CanvasGroup>();
                _hidden.Add((group, group.Alpha));
                group.Alpha = 0;
            }
            _pin = Resources.Load<SceneObject>(Template)!.Copy(button);
        }
        _pin.LocalAngle = -360f / Steps * (int)(waited * TurnsEachSecond * Steps);
    }
}
