namespace Corvel.UI;

/// <summary>Shows a part of its image, from 0 to 1.</summary>
public sealed class ImageFillBinding : BindingBase
{
    Image? _image;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(float), typeof(FixedPoint), typeof(double)];

    public override void Bind()
    {
        var part = GetValueFromDataContext<object>() switch
        {
            float value => value,
            FixedPoint value => (float)value,
            double value => (float)value,
            _ => 0,
        };
        // Written so that "not a number" is refused, too.
        if (!(part is >= 0 and <= 1))
            throw new InvalidOperationException($"ImageFillBinding at {Owner.Name} fails because result ({part}) was not between 0 and 1");
        _image ??= this.GetRequired<Image>();
        _image.FillAmount = part;
    }
}
