namespace Corvel.Battle.HUD;

/// <summary>Colours the letters of one text and of no other.</summary>
static class Lettering
{
    /// <summary>Parts the text from others that share its material.</summary>
    public static void OwnMaterial(this Text text) => text.Material = text.Material?.Copy() ?? new();

    public static void SetFace(this Text text, Texture gradient) => text.Material!.SetTexture("_FaceTex", gradient);

    /// <summary>The edge of paper that shows below the letters: a darker tone of the colour.</summary>
    public static void SetUnderlay(this Text text, Color color, float multiplier) =>
        text.Material!.SetColor("_UnderlayColor", new(color.R * multiplier, color.G * multiplier, color.B * multiplier));
}
