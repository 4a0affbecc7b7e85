namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    /// <summary>The first place of an element, or -1.</summary>
    public static int IndexOf<T>(this IReadOnlyList<T> list, T elementToFind, IEqualityComparer<T>? comparer = null)
    {
        comparer ??= EqualityComparer<T>.Default;
        for (var i = 0; i < list.Count; i++)
        {
            if (comparer.Equals(list[i], elementToFind)) return i;
        }
        return -1;
    }

    /// <summary>The names in a separated list, without blanks and gaps.</summary>
    public static HashSet<string> ToHashSet(this string str, char separator) =>
        [.. str.Split(separator, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)];
}
