namespace Corvel.UI;

/// <summary>Shows how much of a resource is left, in another colour when it runs low.</summary>
public sealed class ResourceBarValueBinding : BindingBase
{
    public Color NormalResourceColor { get; set; } = new(0, 1, 0);

    public Color LowResourceColor { get; set; } = new(1, 0, 0);

    public Image? SliderImage { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(ResourceState)];

    public override void Bind()
    {
        var slider = this.GetRequired<Slider>();
        var state = GetValueFromDataContext<ResourceState>();
        slider.Max = (int)FixedPoint.Round(state.MaxResource);
        slider.Value = (int)FixedPoint.Round(state.CurrentResource);
        SliderImage?.Color = state.IsLow ? LowResourceColor : NormalResourceColor;
    }
}
