namespace Corvel.Engine;

/// <summary>A component that paints something at its place in the one order of drawing.</summary>
public abstract class Drawable : SortedThing
{
    /// <summary>The canvas that the object hangs on, whose camera shows it; none for what stands freely in the world.</summary>
    internal Canvas? Surface { get; private set; }

    /// <summary>The picture that it stands in and is painted with: a <see cref="SceneImage"/> or <see cref="StillSprites"/>.</summary>
    internal Component? Picture { get; private set; }

    protected override void OnEnabled() => Stage.Current.Add(this);

    protected override void OnDisabled() => Stage.Current.Remove(this);

    protected override void OnParentChanged() => Stage.Current.GroupsChanged();

    internal override void FindGroup()
    {
        base.FindGroup();
        (Surface, Picture) = (null, null);
        for (var place = Owner; place is not null; place = place.Parent)
        {
            if (place.Get<Canvas>() is { } canvas) Surface = canvas;
            if (this is not (Canvas or StillSprites))
                Picture ??= (Component?)place.Get<SceneImage>() ?? place.Get<StillSprites>();
        }
    }

    /// <summary>Paints itself; the painter already stands at the object's place.</summary>
    internal abstract void Draw(Painter painter);
}
