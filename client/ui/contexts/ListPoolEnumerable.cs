namespace Corvel.UI;

using System.Collections;

/// <summary>A borrowed list to be walked through once: the end of the walk gives it back to its pool.</summary>
public readonly struct ListPoolEnumerable<T> : IEnumerable<T>
{
    readonly List<T> _list;

    ListPoolEnumerable(List<T> list) => _list = list;

    public int Count => _list.Count;

    /// <summary>Borrows a list for the caller to fill.</summary>
    public static ListPoolEnumerable<T> Get(out List<T> list)
    {
        list = ListPool<T>.Instance.Get();
        return new(list);
    }

    public ListPoolEnumerator<T> GetEnumerator() => new(_list);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>Walks through a borrowed list.</summary>
public struct ListPoolEnumerator<T> : IEnumerator<T>
{
    readonly List<T> _list;
    List<T>.Enumerator _enumerator;

    internal ListPoolEnumerator(List<T> list)
    {
        _list = list;
        _enumerator = list.GetEnumerator();
    }

    public readonly T Current => _enumerator.Current;

    readonly object? IEnumerator.Current => Current;

    public bool MoveNext() => _enumerator.MoveNext();

    public readonly void Reset()
    {
    }

    public readonly void Dispose() => ListPool<T>.Instance.Release(_list);
}
