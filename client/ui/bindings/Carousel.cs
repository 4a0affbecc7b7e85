namespace Corvel.UI;

using System.Collections;

/// <summary>A row of items without end: after the last one comes the first.</summary>
public sealed class Carousel<T> : IViewModel, IReadOnlyList<T>
{
    readonly T[] _items;
    int _currentIndex;

    public Carousel(IEnumerable<T> items)
    {
        ArgumentNullException.ThrowIfNull(items);
        _items = [.. items];
        if (_items.Length == 0)
            throw new ArgumentException("Cannot create carousel from empty collection.", nameof(items));
    }

    public Carousel(IEnumerable<T> items, T current) : this(items) => Current = current;

    public int Count => _items.Length;

    public bool CanCycle => _items.Length > 1;

    /// <summary>Any number will do: it is counted round the row.</summary>
    public int CurrentIndex
    {
        get => _currentIndex;
        set => _currentIndex = WrapIndex(value);
    }

    public T Current
    {
        get => _items[_currentIndex];
        set => _currentIndex = IndexOf(value) is >= 0 and var index
            ? index
            : throw new ArgumentException("The specified item is not part of the carousel.", nameof(value));
    }

    public T this[int index] => _items[index];

    public void Cycle(int offset) => CurrentIndex = WrapIndex(_currentIndex + WrapIndex(offset));

    public int WrapIndex(int index) => (index % Count + Count) % Count;

    public int IndexOf(T item) => Array.IndexOf(_items, item);

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)_items).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
