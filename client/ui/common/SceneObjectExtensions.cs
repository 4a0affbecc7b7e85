namespace Corvel.Extensions;

using System.Numerics;

/// <summary>Finds scenes, parts of objects, and places of the world on the interface.</summary>
public static class SceneObjectExtensions
{
    /// <summary>The first loaded scene of this name.</summary>
    public static Scene GetSceneByName(string sceneName) =>
        Scenes.Loaded.FirstOrDefault(scene => scene.Name == sceneName) ?? throw new InvalidOperationException($"Scene {sceneName} not found");

    /// <summary>The first one on any of the objects or below, in their order.</summary>
    public static T? GetComponentInChildren<T>(this SceneObject[] objects) where T : class
    {
        foreach (var place in objects)
            if (place.InChildren<T>() is { } found) return found;
        return null;
    }

    /// <summary>Where a point of the world, seen through a camera, lies on a rectangle of the interface.</summary>
    public static Vector2 WorldPositionToLocalPointInRectangle(this Vector3 worldPosition, Rectangle rectParent, Camera camera)
    {
        ArgumentNullException.ThrowIfNull(rectParent);
        ArgumentNullException.ThrowIfNull(camera);
        var seen = camera.WorldToScreen(worldPosition);
        return rectParent.FromScreen(new(seen.X, seen.Y));
    }

    /// <summary>The component's object is active, and the canvas of the screen that it belongs to is on.</summary>
    public static bool EnabledInView(this Component component) =>
        component.Owner.ActiveInTree && component.Owner.InParents<NodraStateController>()?.Owner.InParents<Canvas>() is null or { Enabled: true };

    /// <summary>The child at a place when only active ones are counted.</summary>
    public static SceneObject GetActiveChild(this SceneObject parent, int index)
    {
        foreach (var child in parent.Children)
            if (child.ActiveSelf && index-- == 0) return child;
        throw new ArgumentException($"No active child transform found with index {index}");
    }
}
