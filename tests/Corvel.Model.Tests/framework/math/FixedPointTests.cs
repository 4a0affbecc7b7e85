/*
 * Pins fixed-point arithmetic to exact raw values, where 65536 stands for 1. The Results table
 * holds one computed number per row and a single theory compares its raw value; overflow and the
 * cast to long have tests of their own. Some pinned digits are those of the approximation, not of
 * exact mathematics, so a more precise algorithm would fail too.
 */
namespace Corvel.Model.Tests.Framework;

public sealed class FixedPointTests
{
    /// <summary>
    /// Builds a number from its raw value, so 1 here is 1/65536.
    /// </summary>
    static FixedPoint Raw(long raw) => FixedPoint.CreateWithInternalValue(raw);

    /// <summary>
    /// Inputs are cut before multiplying: -7.3 becomes -478412 and 0.3 becomes 19660; their product
    /// divided by 65536 is -143517.76, cut to -143517. Halves round upwards, so 2.5 gives 3 and
    /// -2.5 gives -2. The power 1.5² gives 147446, where exact arithmetic would give 147456.
    /// </summary>
    public static TheoryData<string, FixedPoint, long> Results => new()
    {
        { "products are cut off towards zero", Raw(-1) * Raw(1), 0 },
        { "-7.3 x 0.3", new FixedPoint(-7.3) * new FixedPoint(0.3), -143517 },
        { "products may pass 64 bits on the way", Raw(1L << 40) * Raw(1L << 30), 1L << 54 },
        { "1 / 3", new FixedPoint(1) / new FixedPoint(3), 21845 },
        { "-1 / 3", new FixedPoint(-1) / new FixedPoint(3), -21845 },
        { "x / 0", new FixedPoint(7) / default(FixedPoint), 0 },
        { "large / large", Raw(1L << 60) / Raw(1L << 50), 1L << 26 },
        { "5 % 0", new FixedPoint(5) % default(FixedPoint), 5 * 65536 },
        { "smallest % -1 raw", FixedPoint.MinValue % Raw(-1), 0 },
        { "round 2.5", FixedPoint.Round(2.5), 3 * 65536 },
        { "round -2.5", FixedPoint.Round(-2.5), -2 * 65536 },
        { "floor -0.5", FixedPoint.Floor(-0.5), -65536 },
        { "root of 2", FixedPoint.Sqrt(2), 92681 },
        { "root of -2", FixedPoint.Sqrt(-2), 0 },
        { "arcsine of 2", FixedPoint.Asin(2), 0 },
        { "infinity", new FixedPoint(double.PositiveInfinity), long.MinValue },
        { "not a number", new FixedPoint(double.NaN), 0 },
        { "exp 0.5", FixedPoint.Exp(0.5), 108049 },
        { "exp -1", FixedPoint.Exp(-1), 24109 },
        { "log2 of 3", FixedPoint.Log2(3), 103872 },
        { "log 10", FixedPoint.Log(10), 150903 },
        { "log of e", FixedPoint.Log(Raw(178145)), 65536 },
        { "1.5 to the power 2", FixedPoint.Pow(1.5, 2), 147446 },
        { "text with thousands", new FixedPoint("1,234.5"), 80904192 },
        { "text with an exponent", new FixedPoint("1e3"), 0 },
    };

    /// <summary>
    /// The row's label is part of both tuples, so a failure shows which calculation differs.
    /// </summary>
    [Theory, MemberData(nameof(Results))]
    public void EveryMachineComputesTheSameDigits(string what, FixedPoint result, long expectedRaw) =>
        Assert.Equal((what, expectedRaw), (what, result.Value));

    /// <summary>
    /// Multiplying and dividing throw when the result doesn't fit, unlike division by zero, which
    /// the table pins at 0.
    /// </summary>
    [Fact]
    public void ProductsAndQuotientsOutsideTheRangeAreErrors()
    {
        Assert.Throws<OverflowException>(() => FixedPoint.MaxValue * 2);
        Assert.Throws<OverflowException>(() => FixedPoint.MaxValue / 0.5);
        Assert.Equal("x", Assert.Throws<ArgumentOutOfRangeException>(() => FixedPoint.Log2(0)).ParamName);
    }

    /// <summary>
    /// A bare right shift of the raw value would give -2 here.
    /// </summary>
    [Fact]
    public void WholePartsAreCutOffTowardsZero() => Assert.Equal(-1, (long)new FixedPoint(-1.5));
}
