namespace Orlend.Sdk.Math;

using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>
/// The number of every rule: a signed 64-bit value with 16 fraction bits, so that all machines compute the same digits.
/// Sums wrap silently; products and quotients throw when they leave the range; a division by zero gives zero.
/// </summary>
public struct FixedPoint : IComparable, IComparable<FixedPoint>, IEquatable<FixedPoint>, IFormattable
{
    public const int FractionBits = 16;
    public const int Scale = 1 << FractionBits;

    const long FractionMask = Scale - 1;
    const int ExponentialTerms = 40;

    public static readonly FixedPoint PI = CreateWithInternalValue(205887);
    public static readonly FixedPoint PI2 = CreateWithInternalValue(411774);
    public static readonly FixedPoint Deg2Rad = CreateWithInternalValue(1143);
    public static readonly FixedPoint Rad2Deg = CreateWithInternalValue(3754936);
    public static readonly FixedPoint Log2E = CreateWithInternalValue(94547);
    public static readonly FixedPoint MaxValue = CreateWithInternalValue(0x7FFFFFFFFFFF0000);
    public static readonly FixedPoint MinValue = CreateWithInternalValue(long.MinValue);

    /// <summary>The value times 65536.</summary>
    public long Value;

    public FixedPoint(FixedPoint other) => Value = other.Value;

    public FixedPoint(long whole) => Value = whole << FractionBits;

    public FixedPoint(int whole) => Value = (long)whole * Scale;

    public FixedPoint(double value) => Value = ToRaw(value);

    /// <summary>Reads a plain decimal such as "1,234.5"; text that is no number counts as zero.</summary>
    public FixedPoint(string? text)
    {
        const NumberStyles plain = NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite
            | NumberStyles.AllowLeadingSign | NumberStyles.AllowTrailingSign
            | NumberStyles.AllowDecimalPoint | NumberStyles.AllowThousands;
        Value = double.TryParse(text, plain, CultureInfo.InvariantCulture, out var number) ? ToRaw(number) : 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static FixedPoint CreateWithInternalValue(long raw)
    {
        FixedPoint result = default;
        result.Value = raw;
        return result;
    }

    public static implicit operator FixedPoint(long whole) => new(whole);
    public static implicit operator FixedPoint(double value) => new(value);
    public static explicit operator FixedPoint(string? text) => new(text);
    public static explicit operator int(FixedPoint value) => unchecked((int)(value.Value / Scale));
    public static explicit operator long(FixedPoint value) => value.Value / Scale;
    public static explicit operator double(FixedPoint value) => value.Value * (1.0 / Scale);
    public static explicit operator float(FixedPoint value) => (float)(value.Value * (1.0 / Scale));

    public static bool operator ==(FixedPoint a, FixedPoint b) => a.Value == b.Value;
    public static bool operator !=(FixedPoint a, FixedPoint b) => a.Value != b.Value;
    public static bool operator <(FixedPoint a, FixedPoint b) => a.Value < b.Value;
    public static bool operator >(FixedPoint a, FixedPoint b) => a.Value > b.Value;
    public static bool operator <=(FixedPoint a, FixedPoint b) => a.Value <= b.Value;
    public static bool operator >=(FixedPoint a, FixedPoint b) => a.Value >= b.Value;

    public static FixedPoint operator +(FixedPoint a, FixedPoint b) => CreateWithInternalValue(unchecked(a.Value + b.Value));
    public static FixedPoint operator -(FixedPoint a, FixedPoint b) => CreateWithInternalValue(unchecked(a.Value - b.Value));
    public static FixedPoint operator -(FixedPoint a) => CreateWithInternalValue(unchecked(-a.Value));

    /// <summary>The exact product, cut off towards zero.</summary>
    public static FixedPoint operator *(FixedPoint a, FixedPoint b)
    {
        var high = System.Math.BigMul(a.Value, b.Value, out var low);
        if (high == low >> 63) return CreateWithInternalValue(TruncateFraction(low));
        return CreateWithInternalValue(checked((long)((Int128)a.Value * b.Value / Scale)));
    }

    /// <summary>The exact quotient, cut off towards zero.</summary>
    public static FixedPoint operator /(FixedPoint a, FixedPoint b)
    {
        if (b.Value == 0) return default;
        const long largestShiftable = (1L << 47) - 1;
        if (a.Value is >= -largestShiftable and <= largestShiftable)
            return CreateWithInternalValue((a.Value << FractionBits) / b.Value);
        return CreateWithInternalValue(checked((long)(((Int128)a.Value << FractionBits) / b.Value)));
    }

    public static FixedPoint operator %(FixedPoint a, FixedPoint b) => b.Value switch
    {
        0 => a,
        -1 => default, // MinValue % -1 would throw
        _ => CreateWithInternalValue(a.Value % b.Value),
    };

    public static FixedPoint Abs(FixedPoint value) => value.Value < 0 ? -value : value;

    public static FixedPoint Min(FixedPoint a, FixedPoint b) => a < b ? a : b;

    public static FixedPoint Max(FixedPoint a, FixedPoint b) => a > b ? a : b;

    /// <summary>The upper bound wins when the bounds are the wrong way round.</summary>
    public static FixedPoint Clamp(FixedPoint value, FixedPoint min, FixedPoint max)
    {
        var atLeastMin = min < value ? value : min;
        return atLeastMin < max ? atLeastMin : max;
    }

    public static FixedPoint Floor(FixedPoint value) => CreateWithInternalValue(value.Value & ~FractionMask);

    /// <summary>To the nearest whole number, halves upwards: 2.5 gives 3, -2.5 gives -2.</summary>
    public static FixedPoint Round(FixedPoint value) =>
        CreateWithInternalValue(unchecked(value.Value + Scale / 2) & ~FractionMask);

    public static FixedPoint Ceiling(FixedPoint value) =>
        CreateWithInternalValue(unchecked(value.Value + FractionMask) & ~FractionMask);

    public static FixedPoint Sqrt(FixedPoint value) =>
        value.Value < 0 ? default : new(System.Math.Sqrt((double)value));

    public static FixedPoint Sin(FixedPoint radians)
    {
        if (radians >= PI2 || radians.Value < 0) radians %= PI2;
        return new(System.Math.Sin((double)radians));
    }

    public static FixedPoint Cos(FixedPoint radians) => Sin(radians + PI / new FixedPoint(2));

    public static FixedPoint Asin(FixedPoint value) => new(System.Math.Asin((double)value));

    public static FixedPoint Acos(FixedPoint value) => new(System.Math.Acos((double)value));

    /// <summary>e to the given power, by a series that suits small exponents; above about 20 it wraps.</summary>
    public static FixedPoint Exp(FixedPoint exponent)
    {
        if (exponent.Value < 0) return new FixedPoint(1) / Exp(-exponent);

        long term = Scale;
        long sum = Scale;
        for (var n = 1; n <= ExponentialTerms; n++)
        {
            term = unchecked(term / n * exponent.Value) / Scale;
            sum = unchecked(sum + term);
        }
        return CreateWithInternalValue(sum);
    }

    public static FixedPoint Log2(FixedPoint x)
    {
        if (x.Value <= 0) throw new ArgumentOutOfRangeException(nameof(x), "Log2 is only defined for positive values.");

        var raw = x.Value;
        long result = 0;
        for (; raw < Scale; raw <<= 1) result -= Scale;
        for (; raw >= 2 * Scale; raw >>= 1) result += Scale;

        for (long bit = Scale / 2; bit > 0; bit >>= 1)
        {
            raw *= raw;
            if (raw >= 1L << 33)
            {
                raw >>= 17;
                result += bit;
            }
            else
            {
                raw >>= 16;
            }
        }
        return CreateWithInternalValue(result);
    }

    public static FixedPoint Log(FixedPoint x) => Log2(x) / Log2E;

    public static FixedPoint Pow(FixedPoint @base, FixedPoint exponent) => Exp(exponent * Log(@base));

    public readonly bool Equals(FixedPoint other) => Value == other.Value;

    public override readonly bool Equals(object? obj) => obj is FixedPoint other && Equals(other);

    public override readonly int GetHashCode() => unchecked((int)Value ^ (int)(Value >> 32));

    public readonly int CompareTo(FixedPoint other) => Value.CompareTo(other.Value);

    public readonly int CompareTo(object? obj) =>
        obj is FixedPoint other ? CompareTo(other) : throw new ArgumentException("Object is not a FixedPoint");

    public override readonly string ToString() => ToString(null, null);

    public readonly string ToString(string? format) => ToString(format, null);

    /// <summary>Three decimals unless a format asks otherwise; without a provider the same on every machine.</summary>
    public readonly string ToString(string? format, IFormatProvider? formatProvider) =>
        ((double)this).ToString(string.IsNullOrEmpty(format) ? "0.000" : format, formatProvider ?? CultureInfo.InvariantCulture);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static long TruncateFraction(long product) => (product + ((product >> 63) & FractionMask)) >> FractionBits;

    static long ToRaw(double value) =>
        double.IsPositiveInfinity(value) ? long.MinValue : (long)(value * Scale);
}
