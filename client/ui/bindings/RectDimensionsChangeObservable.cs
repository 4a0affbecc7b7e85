namespace Corvel.UI;

/// <summary>Tells others when the rectangle of its object has a new size.</summary>
public sealed class RectDimensionsChangeObservable : Component
{
    public event Action<Rect>? Changed;

    public Rect Rect { get; private set; }

    protected override void OnWake() => Report();

    protected override void OnRectangleChanged() => Report();

    protected override void OnDestroyed() => Changed = null;

    void Report()
    {
        if (Get<Rectangle>() is not { } rectangle) return;
        Rect = rectangle.Rect;
        Changed?.Invoke(Rect);
    }
}
