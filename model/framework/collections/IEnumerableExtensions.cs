namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;

/// <summary>The one shuffle of the rules, and checks on lists.</summary>
public static class IEnumerableExtensions
{
    /// <summary>
    /// Shuffles in place and returns the same list. Device and service must draw alike,
    /// so neither the order of the draws nor that of the swaps may change.
    /// </summary>
    public static IList<T> Shuffle<T>(this IList<T> list, IRandomModel randomModel)
    {
        list.ThrowIfNull(nameof(list));
        randomModel.ThrowIfNull(nameof(randomModel));
        for (var i = 0; i < list.Count - 1; i++)
        {
            var other = i + randomModel.Next(list.Count - i);
            (list[i], list[other]) = (list[other], list[i]);
        }
        return list;
    }

    public static List<T> Shuffle<T>(this List<T> list, IRandomModel randomModel)
    {
        Shuffle((IList<T>)list, randomModel);
        return list;
    }

    public static T[] Shuffle<T>(this T[] array, IRandomModel randomModel)
    {
        array.ThrowIfNull(nameof(array));
        Shuffle((IList<T>)array, randomModel);
        return array;
    }

    /// <summary>Two missing sequences are equal; a missing and an empty one are not.</summary>
    public static bool SoftSequenceEqual<T>(this IEnumerable<T>? first, IEnumerable<T>? second) =>
        ReferenceEquals(first, second) || (first is not null && second is not null && first.SequenceEqual(second));

    public static bool IndexOutOfBounds<T>(this IReadOnlyCollection<T> list, int index) => index < 0 || index >= list.Count;

    public static void ThrowIfOutOfBounds<T>([NotNull] this IReadOnlyCollection<T>? list, int index)
    {
        list.ThrowIfNull(nameof(list));
        index.ThrowIfNegative(nameof(index));
        if (index >= list.Count)
            throw new IndexOutOfRangeException($"Index {index} is out of range for a list with size {list.Count} ");
    }

    public static void ThrowIfNotSize<T>([NotNull] this IReadOnlyCollection<T>? list, int expectedSize)
    {
        list.ThrowIfNull(nameof(list));
        expectedSize.ThrowIfNegative(nameof(expectedSize));
        if (list.Count != expectedSize)
            throw new ArgumentException($"List with size {list.Count} is different than expected {expectedSize}");
    }
}
