namespace Orlend.Sdk.Audio;

using System.Diagnostics.CodeAnalysis;

/// <summary>What several banks may bring, by name. It stays until the last of them takes it away.</summary>
public sealed class SharedEntries<T> where T : class
{
    readonly Dictionary<string, (T Entry, int Owners)> _entries = [];

    public bool TryGet(string id, [NotNullWhen(true)] out T? entry)
    {
        var found = _entries.TryGetValue(id, out var shared);
        entry = shared.Entry;
        return found;
    }

    /// <summary>False when the name was there before; the earlier entry stays.</summary>
    internal bool Add(string id, T entry)
    {
        if (_entries.TryAdd(id, (entry, 1))) return true;
        _entries[id] = (_entries[id].Entry, _entries[id].Owners + 1);
        return false;
    }

    /// <summary>The entry when nobody has it any more.</summary>
    internal T? Remove(string id)
    {
        if (!_entries.TryGetValue(id, out var shared)) return null;
        if (shared.Owners > 1)
        {
            _entries[id] = (shared.Entry, shared.Owners - 1);
            return null;
        }
        _entries.Remove(id);
        return shared.Entry;
    }
}
