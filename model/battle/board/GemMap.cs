namespace Corvel.Model.Battle.Match3;

using System.Collections;
using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Gems by cell, in the order in which they were added: rules walk them in that order. It holds a handful of gems, so
/// searching them one by one beats hashing. Whoever makes a map fills it before handing it out.
/// </summary>
public sealed class GemMap(int capacity = 4) : IReadOnlyDictionary<GridIndex, Gem>
{
    KeyValuePair<GridIndex, Gem>[] _entries = new KeyValuePair<GridIndex, Gem>[capacity];

    public int Count { get; private set; }

    public IEnumerable<GridIndex> Keys => this.Select(entry => entry.Key);

    public IEnumerable<Gem> Values => this.Select(entry => entry.Value);

    public Gem this[GridIndex cell] => TryGetValue(cell, out var gem)
        ? gem
        : throw new KeyNotFoundException($"There is no gem at {cell}.");

    /// <summary>The entries in their order.</summary>
    public ReadOnlySpan<KeyValuePair<GridIndex, Gem>> Entries => _entries.AsSpan(0, Count);

    public void Add(GridIndex cell, Gem gem)
    {
        if (!TryAdd(cell, gem)) throw new ArgumentException($"There is a gem at {cell} already.");
    }

    /// <summary>Leaves a gem that is there already.</summary>
    public bool TryAdd(GridIndex cell, Gem gem)
    {
        if (ContainsKey(cell)) return false;
        Append(cell, gem);
        return true;
    }

    /// <summary>Adds without a search, for cells that cannot be there yet.</summary>
    internal void Append(GridIndex cell, Gem gem)
    {
        if (Count == _entries.Length) Array.Resize(ref _entries, System.Math.Max(4, Count * 2));
        _entries[Count++] = new(cell, gem);
    }

    public bool ContainsKey(GridIndex key) => IndexOf(key) >= 0;

    public bool TryGetValue(GridIndex key, [MaybeNullWhen(false)] out Gem value)
    {
        var index = IndexOf(key);
        value = index < 0 ? default : _entries[index].Value;
        return index >= 0;
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<KeyValuePair<GridIndex, Gem>> IEnumerable<KeyValuePair<GridIndex, Gem>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Whether both hold the same gems at the same cells in the same order.</summary>
    public bool SequenceEquals(GemMap other)
    {
        if (Count != other.Count) return false;
        for (var i = 0; i < Count; i++)
        {
            if (_entries[i].Key != other._entries[i].Key || _entries[i].Value != other._entries[i].Value) return false;
        }
        return true;
    }

    int IndexOf(GridIndex cell)
    {
        for (var i = 0; i < Count; i++)
        {
            if (_entries[i].Key == cell) return i;
        }
        return -1;
    }

    public struct Enumerator(GemMap map) : IEnumerator<KeyValuePair<GridIndex, Gem>>
    {
        int _index = -1;

        public readonly KeyValuePair<GridIndex, Gem> Current => map._entries[_index];

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => ++_index < map.Count;

        public void Reset() => _index = -1;

        public readonly void Dispose()
        {
        }
    }
}
