namespace Corvel.Model.Battle.Damage;

using Orlend.Sdk.Math;

public sealed class DamageComposite : IDamageComposite
{
    readonly List<IDamage> _entries;

    public DamageComposite(params ReadOnlySpan<IDamage> entries)
    {
        _entries = new(entries.Length);
        foreach (var entry in entries)
            Add(entry);
    }

    public IReadOnlyList<IDamage> DamageEntries => _entries;

    public void AddRange(IReadOnlyList<IDamage> newEntries)
    {
        newEntries.ThrowIfNull(nameof(newEntries));
        _entries.EnsureCapacity(_entries.Count + newEntries.Count);
        for (var i = 0; i < newEntries.Count; i++)
            Add(newEntries[i]);
    }

    public void Add(IDamage entry)
    {
        entry.ThrowIfNull(nameof(entry));
        for (var i = 0; i < _entries.Count; i++)
        {
            if (ReferenceEquals(_entries[i], entry))
                return;
        }
        _entries.Add(entry);
    }

    public void Add(IDamageComposite entry)
    {
        entry.ThrowIfNull(nameof(entry));
        AddRange(entry.DamageEntries);
    }

    public ResultingDamage Merge()
    {
        if (_entries.Count == 0)
            throw new ArgumentException("Can't have an empty set.");

        var faction = _entries[0].SourceFaction;
        FixedPoint total = 0;
        var isCritical = false;
        List<FilterApplicationReceipt>? receipts = null;
        for (var i = 0; i < _entries.Count; i++)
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

    public override string ToString() => string.Join(Environment.NewLine, _entries.Select(entry => $"- {entry}"));
}
