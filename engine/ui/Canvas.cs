namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// Paints the graphics below its object, parents before children. A canvas within another one is painted in its place there,
/// unless it has a place of its own in the order of drawing.
/// </summary>
public sealed class Canvas : Drawable
{
    public CanvasMode Mode { get; set; }

    /// <summary>The camera that a canvas of the camera mode fills; none: the main one.</summary>
    public Camera? WorldCamera { get; set; }

    /// <summary>For a canvas within another: it takes its own place in the order of drawing.</summary>
    public bool OverrideSorting { get; set; }

    /// <summary>Enlarges everything on it.</summary>
    public float ScaleFactor { get; set; } = 1;

    /// <summary>Touches reach what lies on it.</summary>
    public bool TakesInput { get; set; } = true;

    public Rectangle Rectangle => Owner.GetOrAdd<Rectangle>();

    /// <summary>No other canvas is above it.</summary>
    public bool IsRoot => Owner.Parent?.InParents<Canvas>() is null;

    bool HasOwnPlace => OverrideSorting || IsRoot;

    /// <summary>The one that it is painted with: itself, or the one around it.</summary>
    internal Canvas Bearer => HasOwnPlace ? this : Owner.Parent!.InParents<Canvas>()!.Bearer;

    /// <summary>What is on it can rely on the size from the start.</summary>
    protected override void OnWake() => FitScreen();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        FitScreen();
        FollowCamera();
    }

    /// <summary>Takes the size of the screen, which has changed.</summary>
    internal void FitScreen()
    {
        if (Mode == CanvasMode.World || !IsRoot) return;
        var rectangle = Rectangle;
        rectangle.Pivot = new(.5f);
        rectangle.Size = new Vector2(Screen.Width, Screen.Height) / ScaleFactor;
        if (Mode != CanvasMode.Screen) return;
        Owner.LocalPosition = Vector3.Zero;
        Owner.LocalScale = new(ScaleFactor / Screen.UnitsPerWorldUnit);
    }

    /// <summary>Stays before its camera.</summary>
    internal void FollowCamera()
    {
        if (Mode != CanvasMode.Camera || !IsRoot || (WorldCamera ?? Camera.Main) is not { IsAlive: true } camera)
            return;
        var scale = 2 * camera.OrthographicSize / Screen.Height * ScaleFactor;
        if (Owner.LocalScale.X != scale) Owner.LocalScale = new(scale);
        var place = camera.Owner.WorldPosition;
        if (Owner.WorldPosition != place) Owner.WorldPosition = place;
    }

    internal override void Draw(Painter painter)
    {
        if (HasOwnPlace) DrawTree(Owner, painter, AlphaAbove());
    }

    float AlphaAbove()
    {
        var alpha = 1f;
        for (var place = Owner.Parent; place is not null; place = place.Parent)
            if (place.Get<CanvasGroup>() is { Enabled: true } group) alpha *= group.Alpha;
        return alpha;
    }

    internal void DrawTree(SceneObject place, Painter painter, float alpha)
    {
        Sheet? sheet = null;
        var components = place.Components;
        // A group may have come later than the picture that it fades.
        for (var i = 0; i < components.Count && alpha > 0; i++)
        {
            if (components[i] is Canvas inner && inner != this && (!inner.Enabled || inner.OverrideSorting)) alpha = 0;
            if (components[i] is not CanvasGroup { Enabled: true, IsAlive: true } group) continue;
            alpha = painter.LooksAhead ? 1 : alpha * group.Alpha;
            if (alpha <= 0 || (!group.FadesAsOne || alpha >= 1) && group.Tint == Color.White) continue;
            sheet = painter.BeginSheet(alpha, group.Tint, sheet);
            alpha = 1;
        }
        if (alpha > 0) DrawThings(place, painter, alpha);
        if (sheet is not null) painter.LayDown(sheet);
    }

    void DrawThings(SceneObject place, Painter painter, float alpha)
    {
        var saved = -1;
        Button? button = null;
        var components = place.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.Enabled || !component.IsAlive) continue;
            if (component is StillGroup still && alpha == 1 && !painter.LooksAhead && still.Draw(this, painter))
            {
                if (saved >= 0) painter.Canvas.RestoreToCount(saved);
                return;
            }
            if (component is Graphic graphic)
            {
                painter.MoveTo(place.WorldMatrix);
                painter.Alpha = alpha;
                graphic.Paint(painter);
            }
            else if (component is Button { ChangesContent: true } changed) button = changed;
            else if (component is Mask mask && !painter.LooksAhead)
            {
                var count = painter.Canvas.Save();
                if (saved < 0) saved = count;
                painter.MoveTo(place.WorldMatrix);
                mask.Clip(painter.Canvas);
            }
        }
        if (button is not null)
        {
            painter.Shift(button.ContentShift);
            alpha *= button.ContentAlpha;
        }
        var children = place.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].ActiveSelf || painter.LooksAhead && (i == 0 || children[i - 1].ActiveSelf)) DrawTree(children[i], painter, alpha);
        if (button is not null) painter.Shift(-button.ContentShift);
        if (saved >= 0) painter.Canvas.RestoreToCount(saved);
    }

    /// <summary>The graphics that a touch at this point of the screen can reach, in the order of drawing.</summary>
    internal void CollectHits(Vector2 point, List<Graphic> hits)
    {
        if (!HasOwnPlace || !TakesInput) return;
        var world = ToWorld(point);
        if (BlockedAbove()) return;
        CollectHits(Owner, point, new(world.X, world.Y), hits);
    }

    bool BlockedAbove()
    {
        for (var place = Owner.Parent; place is not null; place = place.Parent)
            if (place.Get<CanvasGroup>() is { Enabled: true, BlocksInput: false }) return true;
        return false;
    }

    void CollectHits(SceneObject place, Vector2 point, Vector2 world, List<Graphic> hits)
    {
        var components = place.Components;
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is Canvas inner && inner != this && (!inner.Enabled || inner.OverrideSorting || !inner.TakesInput))
                return;
            if (!component.Enabled || !component.IsAlive) continue;
            if (component is CanvasGroup { BlocksInput: false }) return;
            if (component is Mask && !Covers(place, world)) return;
            if (component is Graphic { IsTouchTarget: true } graphic && Covers(place, world) && graphic.IsHit(point))
                hits.Add(graphic);
        }
        var children = place.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].ActiveSelf) CollectHits(children[i], point, world, hits);
    }

    /// <summary>What has shrunk to nothing lies under no finger.</summary>
    static bool Covers(SceneObject place, Vector2 world) =>
        place.Get<Rectangle>() is { } rectangle && Matrix4x4.Invert(place.WorldMatrix, out var toLocal) && rectangle.Rect.Contains(Vector2.Transform(world, toLocal));

    /// <summary>Where a point of the screen lies in the world of this canvas.</summary>
    public Vector3 ToWorld(Vector2 point)
    {
        var root = Surface ?? this;
        if (root.Mode != CanvasMode.Screen && (root.WorldCamera ?? Camera.Main) is { } camera)
            return camera.ScreenToWorld(new(point, 0));
        return new((point - new Vector2(Screen.Width, Screen.Height) / 2) / Screen.UnitsPerWorldUnit, 0);
    }

    /// <summary>Where a point of this canvas' world is seen on the screen.</summary>
    public Vector2 ToScreen(Vector3 world)
    {
        var root = Surface ?? this;
        if (root.Mode != CanvasMode.Screen && (root.WorldCamera ?? Camera.Main) is { } camera)
            return camera.WorldToScreen(world) is var seen ? new(seen.X, seen.Y) : default;
        return new Vector2(world.X, world.Y) * Screen.UnitsPerWorldUnit + new Vector2(Screen.Width, Screen.Height) / 2;
    }
}
