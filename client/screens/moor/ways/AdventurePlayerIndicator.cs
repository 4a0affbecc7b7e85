namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>Shows the player's face at the edge of the picture, and points to the pin, while that is out of sight. A touch leads back there.</summary>
public sealed class AdventurePlayerIndicator : Component
{
    /// <summary>From the pin's point to the corners of its head, in units of the world.</summary>
    static readonly Vector3 LowerLeft = new(-.9f, -.3f, 0), UpperRight = new(.9f, 1.7f, 0);

    [Setting] Camera _camera = null!;
    [Setting] SceneObject _player = null!;
    [Setting] Image _playerPortrait = null!;
    [Setting] SceneObject _button = null!;
    [Setting] Image _buttonPortrait = null!;
    [Setting] SceneObject _arrow = null!;

    /// <summary>Left, right, top, bottom: what the screen's own buttons take.</summary>
    [Setting] Padding _margins = new(110, 110, 230, 350);

    protected override void OnLateUpdate()
    {
        var (min, max) = (new Vector2(_margins.Left, _margins.Bottom), new Vector2(Screen.Width - _margins.Right, Screen.Height - _margins.Top));
        var (lower, upper) = (See(LowerLeft), See(UpperRight));
        var isOut = upper.X < min.X || upper.Y < min.Y || lower.X > max.X || lower.Y > max.Y;
        _button.SetActive(isOut);
        if (!isOut) return;
        _buttonPortrait.Sprite = _playerPortrait.Sprite;
        var place = See(default);
        var nearest = Vector2.Clamp(place, min, max);
        _button.Get<Rectangle>()!.AnchoredPosition = nearest - new Vector2(Screen.Width, Screen.Height) / 2;
        var way = place - nearest;
        _arrow.LocalAngle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    Vector2 See(Vector3 part)
    {
        var seen = _camera.WorldToScreen(_player.WorldPosition + part);
        return new(seen.X, seen.Y);
    }
}
