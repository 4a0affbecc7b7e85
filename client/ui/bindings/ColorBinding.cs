namespace Corvel.UI;

/// <summary>Colours whatever its object shows: text, image and sprite.</summary>
public sealed class ColorBinding : BindingBase
{
    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Color)];

    public override void Bind()
    {
        var color = GetValueFromDataContext<Color>();
        if (Get<Text>() is { } text) text.Color = color;
        if (Get<Image>() is { } image) image.Color = color;
        if (Get<SpriteRenderer>() is { } sprite) sprite.Color = color;
    }
}
