namespace Corvel.UI;

/// <summary>Lights up a picture, alone among those that share its material. A clip leads the light.</summary>
public sealed class BackpackGlowAnimator : Component
{
    Material _material = null!;

    public Color FlashColor { get; set; } = new(1, .92156863f, .015686275f);

    public Image Image { get; set; } = null!;

    protected override void OnStart() => Image.Material = _material = Image.Material!.Copy();

    protected override void OnUpdate() => _material.SetColor("_FlashColor", FlashColor);
}
