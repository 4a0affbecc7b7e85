/*
 * Maps the bound faction to one of five settable colours and puts it on the image of the same
 * object at each bind; a value outside the five gives grey.
 */
namespace Corvel.UI;

/// <summary>Tints its image with the colour of a faction.</summary>
public sealed class ImageColorTintBinding : BindingBase
{
    static readonly Color Unknown = new(.5f, .5f, .5f);

    public Color Red { get; set; } = new(1, 0, 0);
    public Color Green { get; set; } = new(0, 1, 0);
    public Color Blue { get; set; } = new(0, 0, 1);
    public Color Light { get; set; } = new(1, .92156863f, .015686275f);
    public Color Dark { get; set; } = new(1, 0, 1);

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(FactionColor)];

    public override void Bind() => this.GetRequired<Image>().Color = GetColorPerFaction(ReadFaction());

    public Color GetColorPerFaction(FactionColor factionColor) => factionColor switch
    {
        FactionColor.R => Red,
        FactionColor.G => Green,
        FactionColor.B => Blue,
        FactionColor.L => Light,
        FactionColor.D => Dark,
        _ => Unknown,
    };

    /// <summary>
    /// A read that fails with InvalidOperationException is logged and counts as R, so the image
    /// gets the Red colour and not the grey of unknown values. Other exceptions reach the caller of
    /// Bind.
    /// </summary>
    FactionColor ReadFaction()
    {
        try
        {
            return GetValueFromDataContext<FactionColor>();
        }
        catch (InvalidOperationException exception)
        {
            Log.Error(exception.Message);
            return FactionColor.R;
        }
    }
}
