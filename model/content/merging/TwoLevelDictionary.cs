/*
 * Nests one dictionary in another, creating the inner one with its first value and dropping it
 * with its last. That is what lets ContainsKey with one key tell whether anything is stored under
 * it.
 */
namespace Orlend.Sdk.ContentManagement;

using System.Diagnostics.CodeAnalysis;

/// <summary>Finds values by two keys. A first key exists as long as a value stands under it.</summary>
public sealed class TwoLevelDictionary<TKey1, TKey2, TValue>
    where TKey1 : notnull
    where TKey2 : notnull
{
    readonly Dictionary<TKey1, Dictionary<TKey2, TValue>> _internalDictionary = [];

    public bool ContainsKey(TKey1 key1) => _internalDictionary.ContainsKey(key1);

    public bool ContainsKey(TKey1 key1, TKey2 key2) => TryGetValue(key1, key2, out _);

    /// <summary>
    /// A miss gives default, which for a number looks like a stored 0; use TryGetValue where that
    /// matters.
    /// </summary>
    public TValue? Get(TKey1 key1, TKey2 key2) => TryGetValue(key1, key2, out var value) ? value : default;

    public IEnumerable<(TKey2 Key, TValue Value)> Get(TKey1 key1) =>
        _internalDictionary.TryGetValue(key1, out var values) ? values.Select(pair => (pair.Key, pair.Value)) : [];

    public void AddOrUpdate(TKey1 key1, TKey2 key2, TValue value)
    {
        if (!_internalDictionary.TryGetValue(key1, out var values)) _internalDictionary.Add(key1, values = []);
        values[key2] = value;
    }

    public void Remove(TKey1 key1, TKey2 key2)
    {
        // Removing an absent pair does nothing.
        if (_internalDictionary.TryGetValue(key1, out var values) && values.Remove(key2) && values.Count == 0)
            _internalDictionary.Remove(key1);
    }

    public bool TryGetValue(TKey1 key1, TKey2 key2, [MaybeNullWhen(false)] out TValue value)
    {
        // Set first because the second lookup is skipped when key1 is unknown.
        value = default;
        return _internalDictionary.TryGetValue(key1, out var values) && values.TryGetValue(key2, out value);
    }
}
