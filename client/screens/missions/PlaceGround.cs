/*
 * Looks up a fixed colour by the path of a battle's background, which the results page passes in
 * as its PlacePath.
 */
namespace Corvel.UI.Missions;

/// <summary>The ground on which a page goes on below the picture of a place.</summary>
public static class PlaceGround
{
    static readonly Color Night = Color.FromRgb(0x2B5566);

    /// <summary>
    /// Keys must equal the whole background path, case included; a path that differs gets Night
    /// without any error.
    /// </summary>
    static readonly Dictionary<string, Color> Places = new()
    {
        ["Backgrounds/MarketLane"] = Color.FromRgb(0x7A5F66),
        ["Backgrounds/HedgeEnd"] = Color.FromRgb(0x2F6654),
        ["Backgrounds/Saltreach"] = Color.FromRgb(0x306C8C),
        ["Backgrounds/NightLine"] = Color.FromRgb(0x34496F),
        ["Backgrounds/TransmitterFell"] = Color.FromRgb(0x375A70),
        ["Backgrounds/DrusksLaboratory"] = Color.FromRgb(0x563E54),
        ["Backgrounds/Portal"] = Color.FromRgb(0x453F80),
        ["Backgrounds/Moor"] = Color.FromRgb(0x5A5670),
        ["Backgrounds/TownHall"] = Color.FromRgb(0x315260),
    };

    /// <summary>
    /// An unlisted path is fine, but null throws.
    /// </summary>
    public static Color Of(string background) => Places.GetValueOrDefault(background, Night);
}
