/*
 * Reads a palette name from the view model, looks the palette up in the asset and sets the colours
 * of each listed gradient. InternalBind does the lookup and Dress handles one element; an
 * exception from either ends in the log and not at the caller.
 */
namespace Corvel.UI;

/// <summary>Dresses parts of a screen in the palette that the view model names.</summary>
public sealed class ColorPaletteBinding : ImmutableBindingBase
{
    [SettingGroup]
    public sealed class ColorPaletteBindingElement
    {
        public string ElementBindingId { get; set; } = "";
        public GradientMeshEffect? Gradient { get; set; }
    }

    [Inject(optional: true)] ILoggingService _log = EngineLoggingService.Instance;

    public ColorPaletteAsset? ColorPalettes { get; set; }

    public List<ColorPaletteBindingElement> ColorPaletteElements { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    protected override void InternalBind()
    {
        if (!this.TryGetComponentInParent<DataContext>(out _)) return;
        try
        {
            if (GetValueFromDataContext<string>() is not { Length: > 0 } id) return;
            // An unknown name gets the first palette, so this throws only without an asset or with
            // an empty one.
            var palette = ColorPalettes?.GetColorPalette(id) ?? throw new InvalidOperationException($"ColorPalette Id: {id} is missing!");
            foreach (var element in ColorPaletteElements) Dress(element, palette);
        }
        catch (Exception exception)
        {
            // Elements dressed before the failing one keep their new colours; those after it stay
            // as they were.
            _log.Error(() => $"ColorPaletteBinding unable to bind pallete: {exception}");
        }
    }

    static void Dress(ColorPaletteBindingElement element, ColorPalette palette)
    {
        var colors = palette.Elements.Find(other => other.Id == element.ElementBindingId)
            ?? throw new InvalidOperationException($"ColorPalette element binding id: {element.ElementBindingId} is missing!");
        // Needs at least two keys: the first is the lower colour, the second the upper.
        var (bottom, top) = (colors.Color.Keys[0].Color, colors.Color.Keys[1].Color);
        element.Gradient!.SetColors(top, top, bottom, bottom);
    }
}
