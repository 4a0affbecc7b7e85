/*
 * Tells a tap on a hero's portrait from a hold. Pointer down starts a press tracker, each update
 * asks it whether the press has become a hold, and a click or an exit ends it. Ending a hold calls
 * the release action, and a click then leaves out the tap action. Init must run first, since it
 * hands over the actions and remembers the hit box's sorting layer.
 */
namespace Corvel.Battle.HUD;

/// <summary>Turns touches on a portrait into a tap or a hold.</summary>
public sealed class CharacterHudInput : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick
{
    [Setting] Canvas _inputHitBoxCanvas = null!;
    [Setting] Animator _animator = null!;
    [Setting] float _characterHoldSec = 0.3f;
    PressTracker? _press;
    string _originalSortingLayer = SortingLayers.Default;
    Action? _clicked, _holdRegistered, _holdReleased;

    /// <summary>
    /// Built at first use, when the hold time set on the component can be read; a field initializer
    /// could not read it.
    /// </summary>
    PressTracker Press => _press ??= new(_characterHoldSec);

    public void Init(Action clicked, Action holdRegistered, Action? holdReleased)
    {
        (_clicked, _holdRegistered, _holdReleased) = (clicked, holdRegistered, holdReleased);
        _originalSortingLayer = _inputHitBoxCanvas.SortingLayer;
    }

    public void SetSortingLayer(string sortingLayer) => _inputHitBoxCanvas.SortingLayer = sortingLayer;

    public void ResetSortingLayer() => _inputHitBoxCanvas.SortingLayer = _originalSortingLayer;

    /// <summary>True if a finger had been held here.</summary>
    public bool ReleaseHoldIfNeeded()
    {
        if (!Press.End()) return false;
        _holdReleased?.Invoke();
        return true;
    }

    void IPointerDown.OnPointerDown(PointerEvent touch)
    {
        // What clicks nothing is no hold either.
        if (!touch.ClicksNothing) Press.Begin();
        _animator.SetBool("PointerDown", true);
    }

    void IPointerUp.OnPointerUp(PointerEvent touch) => _animator.SetBool("PointerDown", false);

    void IPointerClick.OnPointerClick(PointerEvent touch)
    {
        // A click can end a long press too, so the hold is ended first and only a press without
        // one counts as a tap.
        if (!ReleaseHoldIfNeeded()) _clicked?.Invoke();
    }

    void IPointerExit.OnPointerExit(PointerEvent touch)
    {
        ReleaseHoldIfNeeded();
        _animator.SetBool("PointerDown", false);
    }

    protected override void OnUpdate()
    {
        if (Press.BecomesHold()) _holdRegistered?.Invoke();
    }
}
