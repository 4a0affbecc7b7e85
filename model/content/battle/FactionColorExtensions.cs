/*
 * Answers how one colour fares against another by looking it up in three fixed arrays. The
 * colour's numeric value is the index and the entry is the related colour, so the arrays must keep
 * the order and length of the FactionColor enum. Each method checks its colours before it reads an
 * array.
 */
namespace Corvel.Model;

/// <summary>The fixed relations of the colours: red beats green, green blue, blue red; light and dark beat each other.</summary>
public static class FactionColorExtensions
{
    static readonly FactionColor[] StrongAdvantage =
        [FactionColor.G, FactionColor.B, FactionColor.R, FactionColor.D, FactionColor.L];

    /// <summary>
    /// Light and dark point at themselves here, unlike in WeakTo: light against light is Weak,
    /// whereas red against red is Neutral.
    /// </summary>
    static readonly FactionColor[] WeakAdvantage =
        [FactionColor.B, FactionColor.R, FactionColor.G, FactionColor.L, FactionColor.D];

    static readonly FactionColor[] WeakTo =
        [FactionColor.B, FactionColor.R, FactionColor.G, FactionColor.D, FactionColor.L];

    public static FactionAdvantage GetAdvantageAgainst(this FactionColor colour, FactionColor against)
    {
        colour.ThrowIfNotDefined(nameof(colour));
        against.ThrowIfNotDefined(nameof(against));
        // Strong is tested first: red against green finds G at index 0 and is Strong; red against
        // blue fails that test and then matches B in WeakAdvantage.
        if (StrongAdvantage[(int)colour] == against) return FactionAdvantage.Strong;
        return WeakAdvantage[(int)colour] == against ? FactionAdvantage.Weak : FactionAdvantage.Neutral;
    }

    public static FactionColor GetWeakToFactionColor(this FactionColor colour)
    {
        colour.ThrowIfNotDefined(nameof(colour));
        return WeakTo[(int)colour];
    }

    public static FactionColor GetStrongAdvantageFactionColor(this FactionColor colour)
    {
        colour.ThrowIfNotDefined(nameof(colour));
        return StrongAdvantage[(int)colour];
    }
}
