namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>
/// Gives every text over a fighter a height of its own: from a foe's head up to the bars of those who stand behind, or from the
/// middle of a hero's portrait down. When there is no more room, texts go further down.
/// </summary>
public sealed class TextColumn : Component
{
    readonly List<(object Text, float From, float To, double Until)> _places = [];

    /// <summary>From the head to the bars behind, in units of the screen.</summary>
    [Setting] float _room = 150;

    /// <summary>No text stands higher than this, in units of the world.</summary>
    [Setting] float _highest = 8.2f;

    /// <summary>Where the lowest text begins, above the middle of this object.</summary>
    [Setting] float _foot;
    [Setting] float _lineHeight = 32;

    /// <summary>The first text stands highest, so that they are read in their order.</summary>
    [Setting] bool _fillsDown;

    /// <summary>How high something stands there already that is no passing text.</summary>
    public float Taken { get; set; }

    /// <param name="ground">Where the fighter stands, in the world.</param>
    /// <param name="height">How high its cells are, in the world.</param>
    /// <param name="middle">How far the middle of this object lies above the ground, in units of the screen.</param>
    public void Init(float ground, float height, float middle) =>
        _foot = Math.Min(height * Screen.UnitsPerWorldUnit, ((_highest - ground) * Screen.UnitsPerWorldUnit) - _room) - middle;

    /// <param name="text">Whoever has a place already gets a new one.</param>
    /// <returns>The height of the text's middle above the middle of this object.</returns>
    public float Place(object text, float height, float seconds)
    {
        _places.RemoveAll(place => place.Text == text || place.Until <= Time.Now);
        var from = _fillsDown ? FindGapFromAbove(height) : FindGap(height);
        if (from + height > _room || from < Taken) from = _places.Select(place => place.From).Append(0).Min() - height;
        _places.Add((text, from, from + height, Time.Now + seconds));
        return _foot + from + (height / 2);
    }

    /// <summary>Where a line of text that begins now may stand, in the world.</summary>
    public Vector3 PlaceLine(object text, float seconds) => Vector3.Transform(new(0, Place(text, _lineHeight, seconds), 0), Owner.WorldMatrix);

    /// <summary>The text stays where it is for as long again.</summary>
    public void Keep(object text, float seconds)
    {
        var index = _places.FindIndex(place => place.Text == text);
        if (index >= 0) _places[index] = _places[index] with { Until = Time.Now + seconds };
    }

    /// <summary>How far a text can rise to its place without passing through another one.</summary>
    public float FreeBelow(object text)
    {
        var from = _places.Find(place => place.Text == text).From;
        return from - _places.Where(place => place.Text != text && place.To <= from).Select(place => place.To).Append(float.NegativeInfinity).Max();
    }

    float FindGapFromAbove(float height)
    {
        var to = _room;
        foreach (var place in _places.OrderByDescending(place => place.To))
        {
            if (place.To <= to - height) break;
            to = Math.Min(to, place.From);
        }
        return to - height;
    }

    float FindGap(float height)
    {
        var from = Taken;
        foreach (var place in _places.OrderBy(place => place.From))
        {
            if (from + height <= place.From) break;
            from = Math.Max(from, place.To);
        }
        return from;
    }
}
