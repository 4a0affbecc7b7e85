namespace Corvel.UI;

/// <summary>A finger has to go the same way on every screen before its touch becomes a drag.</summary>
public sealed class DragTresholdScalerBehavior : Component
{
    const float CmsPerInch = 2.54f;

    [Setting] float _dragThresholdCentimeters = .3f;

    float _usual;
    (float Dots, float Width) _measured;

    protected override void OnWake() => _usual = Input.DragThreshold;

    /// <summary>The window may change its size, and move to another screen.</summary>
    protected override void OnUpdate()
    {
        var (dots, width) = (Screen.DotsPerInch, Stage.Current.Frame.Width);
        if (_measured == (dots, width)) return;
        var pixels = (int)(_dragThresholdCentimeters * dots / CmsPerInch);
        if (_measured.Dots != dots) Log.Info($"The drag pixel threshold is now {pixels} pixels");
        _measured = (dots, width);
        // With nothing every touch would be a drag.
        Input.DragThreshold = pixels > 0 ? pixels * Screen.Width / width : _usual;
    }
}
