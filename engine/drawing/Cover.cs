namespace Corvel.Engine;

/// <summary>Lets nothing through its sprite, from one side of the screen to the other, so that no backdrop is painted behind it.</summary>
public sealed class Cover : Component
{
    /// <summary>The upright rectangle that it hides in the world.</summary>
    internal Rect Bounds => Owner.Get<SpriteRenderer>()!.Bounds;

    protected override void OnEnabled() => Stage.Current.Cover = this;

    protected override void OnDisabled()
    {
        if (Stage.Current.Cover == this) Stage.Current.Cover = null;
    }
}
