namespace Corvel.Battle;

/// <summary>Shows the whole battle on a screen of any shape, and passes its shakes on to the eye.</summary>
public sealed class OrthoCameraScaler : Component
{
    [Setting] Camera _camera = null!;
    [Setting] WorldBounds? _bounds;

    public Camera Camera => _camera;

    public WorldBounds? WorldBounds => _bounds;

    public void CenterPosition() =>
        _camera.Owner.WorldPosition = new(_bounds!.Center.X, _bounds.Center.Y, _camera.Owner.WorldPosition.Z);

    public void RescaleCameraBounds() =>
        _camera.OrthographicSize = Math.Max(_bounds!.Size.Y, _bounds.Size.X / (Screen.Width / Screen.Height)) / 2;

    protected override void OnStart() => Fit();

    /// <summary>The window can change its shape at any time, and a shake moves the centre.</summary>
    protected override void OnLateUpdate() => Fit();

    void Fit()
    {
        if (_bounds is null) return;
        CenterPosition();
        RescaleCameraBounds();
    }
}
