namespace Corvel.Model;

using System.Collections;

/// <summary>
/// A set that always lists its elements in the order in which they were added, also after removals.
/// Rules that walk a set need this: the order of <see cref="HashSet{T}"/> is nobody's promise.
/// </summary>
public sealed class OrderedSet<T> : ISet<T>, IReadOnlySet<T> where T : notnull
{
    readonly OrderedDictionary<T, byte> _elements;

    public OrderedSet() => _elements = [];

    public OrderedSet(IEnumerable<T> source) : this() => UnionWith(source);

    public int Count => _elements.Count;

    bool ICollection<T>.IsReadOnly => false;

    /// <summary>Adds the element at the end; false when it was there already.</summary>
    public bool Add(T item) => _elements.TryAdd(item, 0);

    void ICollection<T>.Add(T item) => Add(item);

    public bool Remove(T item) => _elements.Remove(item);

    public void Clear() => _elements.Clear();

    public bool Contains(T item) => _elements.ContainsKey(item);

    public void CopyTo(T[] array, int arrayIndex) => _elements.Keys.CopyTo(array, arrayIndex);

    public void UnionWith(IEnumerable<T> other)
    {
        foreach (var item in other)
            Add(item);
    }

    public void ExceptWith(IEnumerable<T> other)
    {
        foreach (var item in other.ToArray())
            Remove(item);
    }

    public void IntersectWith(IEnumerable<T> other)
    {
        var kept = other.ToHashSet();
        ExceptWith(_elements.Keys.Where(item => !kept.Contains(item)));
    }

    public void SymmetricExceptWith(IEnumerable<T> other)
    {
        foreach (var item in other.Distinct().ToArray())
        {
            if (!Remove(item)) Add(item);
        }
    }

    public bool IsSubsetOf(IEnumerable<T> other) => AsHashSet().IsSubsetOf(other);

    public bool IsSupersetOf(IEnumerable<T> other) => other.All(Contains);

    public bool IsProperSubsetOf(IEnumerable<T> other) => AsHashSet().IsProperSubsetOf(other);

    public bool IsProperSupersetOf(IEnumerable<T> other) => AsHashSet().IsProperSupersetOf(other);

    public bool Overlaps(IEnumerable<T> other) => other.Any(Contains);

    public bool SetEquals(IEnumerable<T> other) => AsHashSet().SetEquals(other);

    public IEnumerator<T> GetEnumerator() => _elements.Keys.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    HashSet<T> AsHashSet() => [.. _elements.Keys];
}
