namespace Orlend.Sdk.ContentManagement;

/// <summary>A new value for one member of the content records that its id selector matches.</summary>
public interface IValueReplacement
{
    /// <summary>The simple name of the record type.</summary>
    string TargetType { get; }

    /// <summary>The member's name as the documents write it.</summary>
    string Field { get; }

    bool IsMatch(string id);

    /// <summary>Among replacements of the same value the highest priority wins.</summary>
    int Priority { get; }

    object? GetReplacementValue(object? currentValue, Type memberType);
}
