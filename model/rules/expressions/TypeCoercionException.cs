namespace Orlend.Sdk.MissionManagement.Evaluation;

/// <summary>A value was read as a kind that it is not.</summary>
public sealed class TypeCoercionException(ValueType fromType, ValueType toType)
    : Exception($"Invalid implicit type coercion from type {fromType} to {toType}");
