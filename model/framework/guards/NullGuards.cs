namespace Corvel.Model;

using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

/// <summary>
/// The checks with which records, commands and rules test their arguments before they change anything.
/// A guard throws with a fixed text when its condition fails and does nothing otherwise.
/// </summary>
public static partial class CommonModelExtensions
{
    public static void ThrowIfNull<T>([NotNull] this T? obj, string? paramName)
    {
        if (obj is null) throw new ArgumentNullException(paramName ?? "");
    }

    public static void ThrowInvalidOperationIfNull<T>([NotNull] this T? obj, string paramName)
    {
        if (obj is null) throw new InvalidOperationException("Argument is not expected to be null " + paramName);
    }

    public static void ThrowInvalidOperationIfNotNull<T>(this T? obj, string paramName)
    {
        if (obj is not null) throw new InvalidOperationException("Argument is expected to be null " + paramName);
    }

    public static void ThrowIfNullOrEmpty([NotNull] this string? text, string? paramName, string message = "")
    {
        if (string.IsNullOrEmpty(text)) throw MissingArgument(paramName, message);
    }

    public static void ThrowIfNullOrWhiteSpace([NotNull] this string? text, string? paramName, string message = "")
    {
        if (string.IsNullOrWhiteSpace(text)) throw MissingArgument(paramName, message);
    }

    /// <summary>Even a collection that is merely empty counts as a missing argument.</summary>
    [OverloadResolutionPriority(1)]
    public static void ThrowIfNullOrEmpty<T>(
        [NotNull] this IReadOnlyCollection<T>? collection, string? paramName, string message = "")
    {
        if (collection is null || collection.Count == 0) throw MissingArgument(paramName, message);
    }

    public static void ThrowIfNullOrEmpty<T>(
        [NotNull] this IEnumerable<T>? sequence, string? paramName, string message = "")
    {
        if (sequence is null) throw MissingArgument(paramName, message);
        if (!sequence.Any()) throw new ArgumentException("Can't have an empty enumeration.");
    }

    [OverloadResolutionPriority(2)]
    public static void ThrowIfNullOrEmpty([NotNull] this IDictionary? dictionary, string? paramName, string message = "")
    {
        if (dictionary is null) throw MissingArgument(paramName, message);
        if (dictionary.Count == 0) throw new ArgumentException("Can't have an empty enumeration.");
    }

    [OverloadResolutionPriority(2)]
    public static void ThrowIfNullOrEmpty<T>([NotNull] this ISet<T>? set, string? paramName)
    {
        if (set is null) throw MissingArgument(paramName, null);
        if (set.Count == 0) throw new ArgumentException("Can't have an empty set.");
    }

    public static void ThrowIfEmpty(this Guid id, string paramName)
    {
        if (id == Guid.Empty) throw new ArgumentException(paramName + " can't be empty.");
    }

    public static void ThrowIfEmpty<T>(this T[] array, string paramName)
    {
        if (array.Length == 0) throw new ArgumentException("Collection is empty.", paramName);
    }

    public static void ThrowIfNotEmpty<T>(this IReadOnlyCollection<T> collection, string? paramName, string message = "")
    {
        if (collection.Count > 0)
            throw new ArgumentException(BuildErrorMessage(
                $"Expected collection to be empty but found {collection.Count} elements.", paramName, message));
    }

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? collection) =>
        collection is null || collection.Count == 0;

    [OverloadResolutionPriority(1)]
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this T[]? array) => array is null || array.Length == 0;
}
