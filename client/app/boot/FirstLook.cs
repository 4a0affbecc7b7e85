namespace Corvel;

using Corvel.Engine;

/// <summary>Marks a button that comes up where another was: the second touch of a double click does not mean it.</summary>
public sealed class FirstLook : Component, IPointerDown
{
    /// <summary>Most double clicks are quicker, in seconds.</summary>
    const double DoubleClick = .5;

    double _shownAt;

    void IPointerDown.OnPointerDown(PointerEvent touch) => touch.ClicksNothing |= Time.UnscaledNow < _shownAt + DoubleClick;

    protected override void OnEnabled() => _shownAt = Time.UnscaledNow;
}
