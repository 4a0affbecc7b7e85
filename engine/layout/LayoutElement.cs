namespace Corvel.Engine;

/// <summary>Overrules the room that its object asks for; below zero: the object's own wish holds.</summary>
public sealed class LayoutElement : Component, ILayoutSize
{
    /// <summary>Rows and columns pass over the object.</summary>
    public bool IgnoreLayout { get; set => Change(ref field, value); }

    public float MinWidth { get; set => Change(ref field, value); } = -1;

    public float MinHeight { get; set => Change(ref field, value); } = -1;

    public float PreferredWidth { get; set => Change(ref field, value); } = -1;

    public float PreferredHeight { get; set => Change(ref field, value); } = -1;

    public float FlexibleWidth { get; set => Change(ref field, value); } = -1;

    public float FlexibleHeight { get; set => Change(ref field, value); } = -1;

    public int LayoutPriority => 1;

    public float Min(int axis) => axis == 0 ? MinWidth : MinHeight;

    public float Preferred(int axis) => axis == 0 ? PreferredWidth : PreferredHeight;

    public float Flexible(int axis) => axis == 0 ? FlexibleWidth : FlexibleHeight;

    protected override void OnEnabled() => Layout.MarkDirty(Owner);

    protected override void OnDisabled() => Layout.MarkDirty(Owner);

    void Change<T>(ref T field, T value)
    {
        field = value;
        Layout.MarkDirty(Owner);
    }
}
