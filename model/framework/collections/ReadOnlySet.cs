/*
 * Passes reads straight to the wrapped set and refuses changes: the mutating members that ISet
 * demands throw NotSupportedException, even where the call would alter nothing, such as removing
 * an absent element.
 */
namespace Corvel.Model;

using System.Collections;

/// <summary>A read-only view of a set: later changes of the set show through it.</summary>
public sealed class ReadOnlySet<T> : IReadOnlySet<T>, ISet<T>
{
    /// <summary>
    /// Held by reference, not copied, so whoever keeps the inner set can still change what readers
    /// see here.
    /// </summary>
    readonly ISet<T> _set;

    public ReadOnlySet(ISet<T> set) => _set = set;

    public int Count => _set.Count;

    public bool IsReadOnly => true;

    public bool Contains(T item) => _set.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => _set.CopyTo(array, arrayIndex);

    public bool IsSubsetOf(IEnumerable<T> other) => _set.IsSubsetOf(other);

    public bool IsSupersetOf(IEnumerable<T> other) => _set.IsSupersetOf(other);

    public bool IsProperSubsetOf(IEnumerable<T> other) => _set.IsProperSubsetOf(other);

    public bool IsProperSupersetOf(IEnumerable<T> other) => _set.IsProperSupersetOf(other);

    public bool Overlaps(IEnumerable<T> other) => _set.Overlaps(other);

    public bool SetEquals(IEnumerable<T> other) => _set.SetEquals(other);

    /// <summary>
    /// The order is that of the wrapped set; over an OrderedSet it is the order of adding.
    /// </summary>
    public IEnumerator<T> GetEnumerator() => _set.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public bool Add(T item) => throw ReadOnly();

    void ICollection<T>.Add(T item) => throw ReadOnly();

    public bool Remove(T item) => throw ReadOnly();

    public void Clear() => throw ReadOnly();

    public void UnionWith(IEnumerable<T> other) => throw ReadOnly();

    public void IntersectWith(IEnumerable<T> other) => throw ReadOnly();

    public void ExceptWith(IEnumerable<T> other) => throw ReadOnly();

    public void SymmetricExceptWith(IEnumerable<T> other) => throw ReadOnly();

    /// <summary>
    /// Builds the exception and leaves throwing to the caller, so that members returning bool need
    /// no return value.
    /// </summary>
    static NotSupportedException ReadOnly() => new("Set is a read only set.");
}
