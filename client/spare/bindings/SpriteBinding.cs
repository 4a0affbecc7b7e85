namespace Corvel.UI;

/// <summary>Shows a sprite that the view model holds.</summary>
public sealed class SpriteBinding : BindingBase
{
    Image? _image;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Sprite)];

    public override void Bind()
    {
        _image ??= this.GetRequired<Image>();
        _image.Sprite = GetValueFromDataContext<Sprite>();
    }
}
