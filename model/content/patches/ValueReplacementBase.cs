/*
 * Checks and keeps the target of a replacement and decides which record ids it covers, while
 * subclasses supply the new value through GetReplacementValue. The constructor splits the id
 * selector once into two wildcard flags and a bare text, and IsMatch compares ids with these. A
 * malformed name or selector therefore fails at construction, not during matching.
 */
namespace Orlend.Sdk.ContentManagement;

using System.Text.RegularExpressions;

/// <summary>Selects records by id: exactly, or by their beginning, end or middle with "*" for the rest.</summary>
public abstract partial class ValueReplacementBase : IValueReplacement
{
    const char Wildcard = '*';

    readonly bool _startWildcard;
    readonly bool _endWildcard;
    readonly string _idSelectorWithoutWildcards;

    protected ValueReplacementBase(string? targetType, string? field, string? idSelector, int priority)
    {
        TargetType = Checked(targetType, ContentTypeAndFieldPattern(), "Invalid content type name ");
        Field = Checked(field, ContentTypeAndFieldPattern(), "Invalid field name ");
        IdSelector = Checked(idSelector, IdSelectorPattern(), "Invalid id selector value ");
        Priority = priority;
        _startWildcard = IdSelector.StartsWith(Wildcard);
        _endWildcard = IdSelector.EndsWith(Wildcard);
        // The pattern lets a star stand only at the ends, so trimming loses no other part. A lone
        // "*" sets both flags and leaves an empty text, which every id contains.
        _idSelectorWithoutWildcards = IdSelector.Trim(Wildcard);
    }

    public string TargetType { get; }

    public string Field { get; }

    public string IdSelector { get; }

    public int Priority { get; }

    /// <summary>
    /// Case counts. "hero_*" matches "hero_01", "*_01" matches it by its end, and "hero" without a
    /// star matches only "hero".
    /// </summary>
    public bool IsMatch(string id) => (_startWildcard, _endWildcard) switch
    {
        (true, true) => id.Contains(_idSelectorWithoutWildcards, StringComparison.Ordinal),
        (true, false) => id.EndsWith(_idSelectorWithoutWildcards, StringComparison.Ordinal),
        (false, true) => id.StartsWith(_idSelectorWithoutWildcards, StringComparison.Ordinal),
        _ => id == _idSelectorWithoutWildcards,
    };

    public abstract object? GetReplacementValue(object? currentValue, Type memberType);

    /// <summary>
    /// Returns the exception for the caller to throw; for a null value the type name stays blank.
    /// </summary>
    protected static InvalidOperationException UnknownType(object? currentValue, string purpose = "") =>
        new($"Unknown type {currentValue?.GetType().FullName}{purpose}");

    static string Checked(string? value, Regex pattern, string complaint) =>
        value is not null && pattern.IsMatch(value) ? value : throw new ArgumentException(complaint + value, nameof(value));

    [GeneratedRegex(@"^[\w\d_]+$", RegexOptions.CultureInvariant)]
    private static partial Regex ContentTypeAndFieldPattern();

    [GeneratedRegex(@"^((\*)|(\*?[\w\d_\-\.]+\*?))$", RegexOptions.CultureInvariant)]
    private static partial Regex IdSelectorPattern();
}
