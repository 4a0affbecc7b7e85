namespace Orlend.Sdk.Audio;

using System.Numerics;

/// <summary>Where a thing of the world is heard by whoever looks at the screen.</summary>
static class Earshot
{
    /// <summary>Even at the edge of the picture, the other ear hears something.</summary>
    const float WidestPan = .7f;

    /// <summary>From left to right, by the distance from the middle.</summary>
    public static float PanOf(SceneObject target) => Camera.Main is { } camera
        ? System.Math.Clamp((camera.WorldToScreen(target.WorldPosition).X / Screen.Width * 2) - 1, -WidestPan, WidestPan)
        : 0;

    public static float VolumeOf(SceneObject target, AudioSourceSettings settings)
    {
        if (Camera.Main is not { } camera) return 1;
        var way = target.WorldPosition - camera.Owner.WorldPosition;
        var distance = new Vector2(way.X, way.Y).Length();
        return 1 - System.Math.Clamp((distance - settings.MinDistance) / (settings.MaxDistance - settings.MinDistance), 0, 1);
    }
}
