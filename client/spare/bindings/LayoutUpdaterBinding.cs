namespace Corvel.UI;

/// <summary>Lays its object out at once, when what is bound after it relies on sizes.</summary>
public sealed class LayoutUpdaterBinding : BindingBase
{
    public LayoutGroup[] AdditionalLayoutsToUpdate { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes => [];

    public override void Bind()
    {
        Layout.RebuildNow(Owner);
        foreach (var layout in AdditionalLayoutsToUpdate) Layout.RebuildNow(layout.Owner);
    }
}
