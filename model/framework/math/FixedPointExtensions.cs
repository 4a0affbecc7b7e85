namespace Corvel.Model;

public static class FixedPointExtensions
{
    /// <summary>
    /// Multiplies <paramref name="exponent"/> - 1 times, so a level-based factor does not yet apply on level 1.
    /// All stat formulas are balanced for this.
    /// </summary>
    public static FixedPoint Pow(this FixedPoint fp, int exponent)
    {
        var result = new FixedPoint(1);
        for (var i = 1; i < exponent; i++)
            result *= fp;
        return result;
    }
}
