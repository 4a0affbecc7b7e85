/*
 * Collects the damage entries of a hit and sums them into one ResultingDamage. The first entry
 * sits in a field and later ones in an array, shifted by one, so index 3 is _others[2]. The
 * constructor for entries, AddRange and both Add methods end in Add(IDamage), which skips an entry
 * already held. Merge needs at least one entry and a single faction.
 */
namespace Corvel.Model.Battle.Damage;

using System.Collections;

/// <summary>
/// Every projectile makes several of these, and most of them hold one entry: so it is its own list, and the first entry
/// needs no room outside it.
/// </summary>
public sealed class DamageComposite : IDamageComposite, IReadOnlyList<IDamage>
{
    IDamage? _first;
    IDamage[] _others;

    public DamageComposite(int capacity) => _others = capacity > 1 ? new IDamage[capacity - 1] : [];

    public DamageComposite(params ReadOnlySpan<IDamage> entries) : this(entries.Length)
    {
        foreach (var entry in entries)
            Add(entry);
    }

    public int Count { get; private set; }

    public IDamage this[int index] => index == 0 && _first is not null ? _first : _others[index - 1];

    public IReadOnlyList<IDamage> DamageEntries => this;

    public void Add(IDamage entry)
    {
        entry.ThrowIfNull(nameof(entry));
        for (var i = 0; i < Count; i++)
        {
            // Compared by reference: two separate entries with equal values both count.
            if (ReferenceEquals(this[i], entry)) return;
        }
        if (Count == 0)
        {
            _first = entry;
        }
        else
        {
            // Count, still without the new entry, equals the slots needed outside _first. From
            // capacity 1, the second entry finds 0 slots and makes 2, the third fits, and the
            // fourth makes 6.
            if (Count > _others.Length) Array.Resize(ref _others, Count * 2);
            _others[Count - 1] = entry;
        }
        Count++;
    }

    internal void Clear()
    {
        _first = null;
        // The array keeps its length for reuse but lets go of the entries.
        Array.Clear(_others);
        Count = 0;
    }

    public void AddRange(IReadOnlyList<IDamage> newEntries)
    {
        newEntries.ThrowIfNull(nameof(newEntries));
        for (var i = 0; i < newEntries.Count; i++)
            Add(newEntries[i]);
    }

    public void Add(IDamageComposite entry)
    {
        entry.ThrowIfNull(nameof(entry));
        AddRange(entry.DamageEntries);
    }

    public ResultingDamage Merge()
    {
        if (Count == 0) throw new ArgumentException("Can't have an empty set.");

        var faction = this[0].SourceFaction;
        FixedPoint total = 0;
        var isCritical = false;
        List<FilterApplicationReceipt>? receipts = null;
        for (var i = 0; i < Count; i++)
        {
            var entry = this[i];
            if (entry.SourceFaction != faction)
            {
                throw new InvalidOperationException(
                    $"Can't merge damage of multiple factions: {faction} and {entry.SourceFaction}");
            }
            // A DamageInfo throws here while its critical roll is open. Shares are summed
            // unrounded, and one critical entry marks the whole hit: 10 normal and 30 critical
            // give 40, critical.
            total += entry.GetTotalDamage();
            isCritical |= entry.IsCritical();
            // Copied into a list of the result's own, so restarting an entry later takes no
            // receipts from it.
            if (entry.AppliedDamageFilters is { Count: > 0 } applied) (receipts ??= []).AddRange(applied);
        }
        return new ResultingDamage(faction, FixedPoint.Max(0, total), isCritical, receipts);
    }

    public override string ToString() => string.Join(Environment.NewLine, this.Select(entry => $"- {entry}"));

    public IEnumerator<IDamage> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
            yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
