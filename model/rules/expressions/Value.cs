namespace Orlend.Sdk.MissionManagement.Evaluation;

using System.Globalization;
using Orlend.Sdk.Extensions;
using Orlend.Sdk.Math;

/// <summary>Every literal, variable, argument and result of a rule: a truth, a whole number, a fixed-point number or a text.</summary>
public readonly struct Value : IEquatable<Value>
{
    readonly ValueType valueType;
    readonly long number;
    readonly string? text;

    public Value(bool value)
    {
        valueType = ValueType.Bool;
        number = value ? 1 : 0;
    }

    public Value(long value)
    {
        valueType = ValueType.Long;
        number = value;
    }

    public Value(FixedPoint value)
    {
        valueType = ValueType.FixedPoint;
        number = value.Value;
    }

    /// <summary>An absent text is a value too, and differs from the empty text.</summary>
    public Value(string? value)
    {
        valueType = ValueType.String;
        text = value;
    }

    public static implicit operator Value(bool value) => new(value);
    public static implicit operator Value(long value) => new(value);
    public static implicit operator Value(FixedPoint value) => new(value);
    public static implicit operator Value(string? value) => new(value);

    public static implicit operator bool(Value value)
    {
        value.AssertType(ValueType.Bool);
        return value.number == 1;
    }

    public static implicit operator long(Value value)
    {
        value.AssertType(ValueType.Long);
        return value.number;
    }

    public static implicit operator FixedPoint(Value value)
    {
        if (!value.TryAsFixedPoint(out var result))
            value.AssertType(ValueType.FixedPoint);
        return result;
    }

    public static implicit operator string?(Value value)
    {
        value.AssertType(ValueType.String);
        return value.text;
    }

    public static Value operator +(Value a, Value b) => Operators.Add.Operate(a, b);
    public static Value operator -(Value a, Value b) => Operators.Subtract.Operate(a, b);
    public static Value operator *(Value a, Value b) => Operators.Multiply.Operate(a, b);
    public static Value operator /(Value a, Value b) => Operators.Divide.Operate(a, b);
    public static Value operator %(Value a, Value b) => Operators.Modulo.Operate(a, b);
    public static bool operator ==(Value a, Value b) => Operators.Equal.Operate(a, b);
    public static bool operator !=(Value a, Value b) => !Operators.Equal.Operate(a, b);

    internal ValueType Type => valueType;

    public bool IsBool => valueType == ValueType.Bool;

    public bool IsLong => valueType == ValueType.Long;

    public bool IsFixedPoint => valueType == ValueType.FixedPoint;

    public bool IsString => valueType == ValueType.String;

    public void AssertType(ValueType toType)
    {
        if (valueType != toType)
            throw new TypeCoercionException(valueType, toType);
    }

    public bool TryAsBool(out bool value)
    {
        value = IsBool && number == 1;
        return IsBool;
    }

    public bool TryAsLong(out long value)
    {
        value = IsLong ? number : 0;
        return IsLong;
    }

    /// <summary>Takes whole numbers as well.</summary>
    public bool TryAsFixedPoint(out FixedPoint value)
    {
        switch (valueType)
        {
            case ValueType.Long:
                value = new FixedPoint(number);
                return true;
            case ValueType.FixedPoint:
                value = FixedPoint.CreateWithInternalValue(number);
                return true;
            default:
                value = default;
                return false;
        }
    }

    public bool TryAsString(out string? value)
    {
        value = IsString ? text : "";
        return IsString;
    }

    /// <summary>The bare bool, long, <see cref="FixedPoint"/> or text.</summary>
    public object? ToObject() => valueType switch
    {
        ValueType.Bool => number == 1,
        ValueType.Long => number,
        ValueType.FixedPoint => FixedPoint.CreateWithInternalValue(number),
        _ => text,
    };

    public override string ToString() => valueType switch
    {
        ValueType.Bool => number == 1 ? bool.TrueString : bool.FalseString,
        ValueType.Long => number.ToString(CultureInfo.InvariantCulture),
        ValueType.FixedPoint => FixedPoint.CreateWithInternalValue(number).ToString(),
        _ => text ?? "",
    };

    /// <summary>Kinds that cannot be compared are simply unequal here, where the operator == fails.</summary>
    public bool Equals(Value other) => Operators.Equal.TryOperate(this, other, out var equal) && equal;

    public override bool Equals(object? obj) => obj is Value other && Equals(other);

    public override int GetHashCode() => text?.GetFnv1aHashCode() ?? number.GetHashCode();
}
