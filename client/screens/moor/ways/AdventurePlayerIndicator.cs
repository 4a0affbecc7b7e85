namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>Points from the edge of the screen to the player's pin while that is out of sight.</summary>
public sealed class AdventurePlayerIndicator : Component
{
    [Setting] Camera _camera = null!;
    [Setting] SceneObject _player = null!;
    [Setting] SceneObject _button = null!;
    [Setting] SceneObject _arrow = null!;

    /// <summary>Left, right, top, bottom: what the screen's own buttons take.</summary>
    [Setting] Padding _margins = new(90, 90, 220, 330);

    protected override void OnLateUpdate()
    {
        var seen = _camera.WorldToScreen(_player.WorldPosition);
        var place = new Vector2(seen.X, seen.Y);
        var (min, max) = (new Vector2(_margins.Left, _margins.Bottom), new Vector2(Screen.Width - _margins.Right, Screen.Height - _margins.Top));
        var nearest = Vector2.Clamp(place, min, max);
        var isOut = place.X < 0 || place.Y < 0 || place.X > Screen.Width || place.Y > Screen.Height;
        _button.SetActive(isOut);
        if (!isOut) return;
        _button.Get<Rectangle>()!.AnchoredPosition = nearest - new Vector2(Screen.Width, Screen.Height) / 2;
        var way = place - nearest;
        _arrow.LocalAngle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }
}
