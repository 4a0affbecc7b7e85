/*
 * Checks a number against limits and writes those limits into the schema for editors. There are
 * two independent pairs, one of long and one of double, and each constructor fills one of them.
 * Validate tests each pair that has a changed limit and returns the first violation as text, or
 * null. Fixed-point values take part through FixedPointHelper, which finds their conversions by
 * reflection.
 */
namespace Orlend.Sdk.ContentManagement.Annotations;

using System.Globalization;
using System.Reflection;
using Newtonsoft.Json.Linq;

/// <summary>The smallest and the largest value that a number may have; a limit left at its default is not tested.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
[RequiredForTypes(
    typeof(byte), typeof(sbyte), typeof(ushort), typeof(uint), typeof(ulong), typeof(short), typeof(int), typeof(long),
    typeof(decimal), typeof(float), typeof(double))]
public sealed class NumberRangeAttribute : Attribute, IContentValidator, IJsonSchemaPropertyWriter
{
    public NumberRangeAttribute()
    {
    }

    public NumberRangeAttribute(long minInclusive, long maxInclusive)
    {
        MinInt64 = minInclusive;
        MaxInt64 = maxInclusive;
    }

    /// <summary>
    /// The literals choose the overload: (1, 10) sets the long pair, while (0, 0.5) sets this one.
    /// </summary>
    public NumberRangeAttribute(double minInclusive, double maxInclusive)
    {
        MinDouble = minInclusive;
        MaxDouble = maxInclusive;
    }

    /// <summary>
    /// The extremes of each type stand for "no limit", both in Validate and in the schema.
    /// </summary>
    public long MinInt64 { get; set; } = long.MinValue;

    public long MaxInt64 { get; set; } = long.MaxValue;

    public double MinDouble { get; set; } = double.MinValue;

    public double MaxDouble { get; set; } = double.MaxValue;

    public string? Validate(object? value)
    {
        // Null and non-numeric values are refused even when no limit is set.
        if (value is null) return "Value is null";
        var isFixedPoint = FixedPointHelper.IsFixedPoint(value.GetType());
        if (!isFixedPoint && !IsNumber(value)) return "Value must be numeric type";

        // Whole-number limits are compared as long because double cannot hold every integer beyond
        // 2^53; 9007199254740993 would lose its last digit.
        if (MinInt64 != long.MinValue || MaxInt64 != long.MaxValue)
        {
            // A fixed-point value goes through the explicit operator of its own type;
            // FixedPointHelper throws if that type declares none to long.
            var number = isFixedPoint
                ? FixedPointHelper.ConvertTo<long>(value)
                : Convert.ToInt64(value, CultureInfo.InvariantCulture);
            if (number < MinInt64) return TooSmall(MinInt64);
            if (number > MaxInt64) return TooLarge(MaxInt64);
        }
        // Not an alternative to the block above: if both pairs are set, a value must satisfy both.
        if (MinDouble != double.MinValue || MaxDouble != double.MaxValue)
        {
            var number = isFixedPoint
                ? FixedPointHelper.ConvertTo<double>(value)
                : Convert.ToDouble(value, CultureInfo.InvariantCulture);
            if (number < MinDouble) return TooSmall(MinDouble);
            if (number > MaxDouble) return TooLarge(MaxDouble);
        }
        return null;
    }

    static bool IsNumber(object value) =>
        value is byte or sbyte or short or ushort or int or uint or long or ulong or float or double or decimal;

    /// <summary>
    /// Taking object lets the same message serve long and double limits.
    /// </summary>
    static string TooSmall(object limit) => $"Value may not be less than {limit}";

    static string TooLarge(object limit) => $"Value may not be greater than {limit}";

    public void WritePropertyDefinition(JObject propertyObject, MemberInfo memberInfo)
    {
        if (MinInt64 != long.MinValue) propertyObject["min"] = MinInt64;
        if (MaxInt64 != long.MaxValue) propertyObject["max"] = MaxInt64;
        // Both pairs share the keys "min" and "max", so a double limit written here replaces a
        // long one.
        if (MinDouble != double.MinValue) propertyObject["min"] = MinDouble;
        if (MaxDouble != double.MaxValue) propertyObject["max"] = MaxDouble;
    }
}
