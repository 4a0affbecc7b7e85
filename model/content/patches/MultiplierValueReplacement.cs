/*
 * Scales an int, long or FixedPoint value through FixedPoint arithmetic and returns it in the type
 * it came in, while strings, enums, bools, null and other types raise InvalidOperationException.
 */
namespace Orlend.Sdk.ContentManagement;

/// <summary>Multiplies a number, cutting whole numbers off towards zero.</summary>
public sealed class MultiplierValueReplacement(string? targetType, string? field, string? idSelector, FixedPoint multiplier, int priority)
    : ValueReplacementBase(targetType, field, idSelector, priority)
{
    public override object GetReplacementValue(object? currentValue, Type memberType)
    {
        if (memberType == typeof(string))
            throw new InvalidOperationException("Multiplier value cannot be applied to string.");
        if (memberType.IsEnum) throw new InvalidOperationException("Multiplier value cannot be applied to an enum.");
        if (memberType == typeof(bool))
            throw new InvalidOperationException("Multiplier value cannot be applied to bool.");
        // Without checked, a product that fits a long but not an int would wrap to a wrong number;
        // here it raises OverflowException.
        if (currentValue is int small) return checked((int)(long)(new FixedPoint(small) * multiplier));
        if (currentValue is long large) return (long)(new FixedPoint(large) * multiplier);
        return currentValue is FixedPoint number ? multiplier * number : throw UnknownType(currentValue);
    }
}
