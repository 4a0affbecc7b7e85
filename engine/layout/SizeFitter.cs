namespace Corvel.Engine;

/// <summary>Makes its object as large as its content wants to be.</summary>
public sealed class SizeFitter : Component, ILayoutController
{
    public FitWish Horizontal { get; set => Change(ref field, value); }

    public FitWish Vertical { get; set => Change(ref field, value); }

    internal void Fit(int axis)
    {
        var wish = axis == 0 ? Horizontal : Vertical;
        if (!IsActiveAndEnabled || wish == FitWish.None) return;
        var wanted = wish == FitWish.Min ? Layout.MinOf(Owner, axis) : Layout.PreferredOf(Owner, axis);
        var rectangle = Owner.GetOrAdd<Rectangle>();
        if (axis == 0) rectangle.Width = wanted;
        else rectangle.Height = wanted;
    }

    protected override void OnEnabled() => Layout.MarkDirty(Owner);

    void Change(ref FitWish field, FitWish value)
    {
        field = value;
        Layout.MarkDirty(Owner);
    }
}

/// <summary>Which of its wishes an object is granted.</summary>
public enum FitWish { None, Min, Preferred }
