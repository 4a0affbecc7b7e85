namespace Corvel.Common.Effects;

/// <summary>Gives a part of an effect the colour of a faction.</summary>
public abstract class FactionColorController : Component
{
    public abstract void SetColor(FactionColor color);

    /// <exception cref="InvalidOperationException">A faction is missing: the template is not complete.</exception>
    protected static Dictionary<FactionColor, T> LookUp<T>(IEnumerable<(FactionColor Color, T Value)> entries, string what)
    {
        var found = entries.ToDictionary(entry => entry.Color, entry => entry.Value);
        foreach (var color in Enum.GetValues<FactionColor>())
            if (!found.ContainsKey(color))
                throw new InvalidOperationException($"No {what} found for {nameof(FactionColor)} {color}");
        return found;
    }
}
