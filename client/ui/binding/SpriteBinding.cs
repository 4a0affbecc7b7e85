namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Shows a sprite that the view model holds.</summary>
public sealed class SpriteBinding : BindingBase
{
    Image? image;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Sprite)];

    public override void Bind()
    {
        image ??= this.GetRequired<Image>();
        image.Sprite = GetValueFromDataContext<Sprite>();
    }
}
