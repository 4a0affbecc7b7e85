/*
 * Carries one of four kinds in a single immutable struct: a tag says which, a long holds truths
 * and both kinds of number, and a separate field holds texts. C# code gets in and out through
 * implicit conversions; a conversion out throws on a wrong kind, while the TryAs methods report it
 * by their return value. The arithmetic and equality operators hand over to Operators, so they
 * follow the rules of the language.
 */
namespace Orlend.Sdk.MissionManagement.Evaluation;

using System.Globalization;

/// <summary>Every literal, variable, argument and result of a rule: a truth, a whole number, a fixed-point number or a text.</summary>
public readonly struct Value : IEquatable<Value>
{
    /// <summary>
    /// Bool is 0, so default(Value) is the truth false, not an absent text.
    /// </summary>
    readonly ValueType _valueType;
    /// <summary>
    /// 1 or 0 for a truth, the number itself for a whole number, the internal value for a
    /// fixed-point number, and 0 for a text. It means nothing without _valueType.
    /// </summary>
    readonly long _number;
    readonly string? _text;

    public Value(bool value)
    {
        _valueType = ValueType.Bool;
        _number = value ? 1 : 0;
    }

    public Value(long value)
    {
        _valueType = ValueType.Long;
        _number = value;
    }

    public Value(FixedPoint value)
    {
        _valueType = ValueType.FixedPoint;
        _number = value.Value;
    }

    /// <summary>An absent text is a value too, and differs from the empty text.</summary>
    public Value(string? value)
    {
        _valueType = ValueType.String;
        _text = value;
    }

    public static implicit operator Value(bool value) => new(value);
    public static implicit operator Value(long value) => new(value);
    public static implicit operator Value(FixedPoint value) => new(value);
    public static implicit operator Value(string? value) => new(value);

    public static implicit operator bool(Value value)
    {
        value.AssertType(ValueType.Bool);
        return value._number == 1;
    }

    public static implicit operator long(Value value)
    {
        value.AssertType(ValueType.Long);
        return value._number;
    }

    public static implicit operator FixedPoint(Value value)
    {
        // Whole numbers pass as well. Where the reading fails, the kind is a truth or a text, so
        // AssertType is sure to throw and the default is not returned.
        if (!value.TryAsFixedPoint(out var result)) value.AssertType(ValueType.FixedPoint);
        return result;
    }

    public static implicit operator string?(Value value)
    {
        value.AssertType(ValueType.String);
        return value._text;
    }

    public static Value operator +(Value a, Value b) => Operators.Add.Operate(a, b);
    public static Value operator -(Value a, Value b) => Operators.Subtract.Operate(a, b);
    public static Value operator *(Value a, Value b) => Operators.Multiply.Operate(a, b);
    public static Value operator /(Value a, Value b) => Operators.Divide.Operate(a, b);
    public static Value operator %(Value a, Value b) => Operators.Modulo.Operate(a, b);
    public static bool operator ==(Value a, Value b) => Operators.Equal.Operate(a, b);
    public static bool operator !=(Value a, Value b) => !Operators.Equal.Operate(a, b);

    internal ValueType Type => _valueType;

    public bool IsBool => _valueType == ValueType.Bool;

    public bool IsLong => _valueType == ValueType.Long;

    public bool IsFixedPoint => _valueType == ValueType.FixedPoint;

    public bool IsString => _valueType == ValueType.String;

    /// <summary>
    /// Demands the exact kind: a whole number does not pass for a fixed-point number here.
    /// </summary>
    public void AssertType(ValueType toType)
    {
        if (_valueType != toType) throw new TypeCoercionException(_valueType, toType);
    }

    public bool TryAsBool(out bool value)
    {
        // A wrong kind also gives false, so only the return value tells it from a real false.
        value = IsBool && _number == 1;
        return IsBool;
    }

    public bool TryAsLong(out long value)
    {
        value = IsLong ? _number : 0;
        return IsLong;
    }

    /// <summary>Takes whole numbers as well.</summary>
    public bool TryAsFixedPoint(out FixedPoint value)
    {
        switch (_valueType)
        {
            case ValueType.Long:
                value = new FixedPoint(_number);
                return true;
            case ValueType.FixedPoint:
                // _number is the internal value already, so it must not go through the constructor
                // that takes whole numbers.
                value = FixedPoint.CreateWithInternalValue(_number);
                return true;
            default:
                value = default;
                return false;
        }
    }

    public bool TryAsString(out string? value)
    {
        // True with a null value is possible, for an absent text; a wrong kind gives false and the
        // empty text.
        value = IsString ? _text : "";
        return IsString;
    }

    /// <summary>The bare bool, long, <see cref="FixedPoint"/> or text.</summary>
    public object? ToObject() => _valueType switch
    {
        ValueType.Bool => _number == 1,
        ValueType.Long => _number,
        ValueType.FixedPoint => FixedPoint.CreateWithInternalValue(_number),
        _ => _text,
    };

    /// <summary>
    /// An absent text prints like the empty one, though the two are unequal.
    /// </summary>
    public override string ToString() => _valueType switch
    {
        ValueType.Bool => _number == 1 ? bool.TrueString : bool.FalseString,
        ValueType.Long => _number.ToString(CultureInfo.InvariantCulture),
        ValueType.FixedPoint => FixedPoint.CreateWithInternalValue(_number).ToString(),
        _ => _text ?? "",
    };

    /// <summary>Kinds that cannot be compared are simply unequal here, where the operator == fails.</summary>
    public bool Equals(Value other) => Operators.Equal.TryOperate(this, other, out var equal) && equal;

    public override bool Equals(object? obj) => obj is Value other && Equals(other);

    public override int GetHashCode() => _text?.GetFnv1aHashCode() ?? _number.GetHashCode();
}
