namespace Corvel.Model.Battle.Damage;

using System.Collections;
using Orlend.Sdk.Math;

/// <summary>Every projectile makes several of these, so it is its own list of entries and no larger than they need.</summary>
public sealed class DamageComposite : IDamageComposite, IReadOnlyList<IDamage>
{
    IDamage[] _entries;

    public DamageComposite(int capacity) => _entries = new IDamage[capacity];

    public DamageComposite(params ReadOnlySpan<IDamage> entries) : this(entries.Length)
    {
        foreach (var entry in entries)
            Add(entry);
    }

    public int Count { get; private set; }

    public IDamage this[int index] => _entries[index];

    public IReadOnlyList<IDamage> DamageEntries => this;

    public void Add(IDamage entry)
    {
        entry.ThrowIfNull(nameof(entry));
        for (var i = 0; i < Count; i++)
        {
            if (ReferenceEquals(_entries[i], entry))
                return;
        }
        if (Count == _entries.Length)
            Array.Resize(ref _entries, Count * 2 + 1);
        _entries[Count++] = entry;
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
        if (Count == 0)
            throw new ArgumentException("Can't have an empty set.");

        var faction = _entries[0].SourceFaction;
        FixedPoint total = 0;
        var isCritical = false;
        List<FilterApplicationReceipt>? receipts = null;
        for (var i = 0; i < Count; i++)
        {
            var entry = _entries[i];
            if (entry.SourceFaction != faction)
            {
                throw new InvalidOperationException(
                    $"Can't merge damage of multiple factions: {faction} and {entry.SourceFaction}");
            }
            total += entry.GetTotalDamage();
            isCritical |= entry.IsCritical();
            if (entry.AppliedDamageFilters is { Count: > 0 } applied)
                (receipts ??= []).AddRange(applied);
        }
        return new ResultingDamage(faction, FixedPoint.Max(0, total), isCritical, receipts);
    }

    public override string ToString() => string.Join(Environment.NewLine, this.Select(entry => $"- {entry}"));

    public IEnumerator<IDamage> GetEnumerator() => _entries.Take(Count).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
