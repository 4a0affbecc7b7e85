/*
 * Joins a fixed text to the end of a string member; a null current value counts as empty, and
 * other member types raise InvalidOperationException.
 */
namespace Orlend.Sdk.ContentManagement;

/// <summary>Appends to a text.</summary>
public sealed class ConcatenationValueReplacement(string? targetType, string? field, string? idSelector, string concatenation, int priority)
    : ValueReplacementBase(targetType, field, idSelector, priority)
{
    public override object GetReplacementValue(object? currentValue, Type memberType) =>
        memberType == typeof(string) ? (string?)currentValue + concatenation : throw UnknownType(currentValue, " for concatenation");
}
