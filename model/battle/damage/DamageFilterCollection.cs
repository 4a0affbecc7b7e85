namespace Corvel.Model.Battle.Damage;

/// <summary>The filters that damage meets at one place: those of the battle, or those of one combatant.</summary>
public sealed class DamageFilterCollection : IDamageFilterCollection
{
    static readonly FilterPriorityComparer Comparer = new();

    /// <summary>Shared by the many combatants who never have a filter.</summary>
    static readonly List<IDamageFilter>?[] None = new List<IDamageFilter>?[(int)DamagePipelinePhase.TargetCharacter + 1];

    /// <summary>By phase; a phase has a list from its first filter on.</summary>
    List<IDamageFilter>?[] _filters = None;

    /// <summary>The number of phases that have had a filter.</summary>
    public int FilterCount { get; private set; }

    public void Add(IDamageFilter filter)
    {
        filter.ThrowIfNull(nameof(filter));
        if (_filters == None) _filters = new List<IDamageFilter>?[None.Length];
        if (_filters[(int)filter.Phase] is not { } filters)
        {
            _filters[(int)filter.Phase] = filters = [];
            FilterCount++;
        }
        filters.Add(filter);
        PrioritySort.SortHighestFirst(filters, Comparer);
    }

    public void Remove(IDamageFilter filter)
    {
        filter.ThrowIfNull(nameof(filter));
        if (_filters[(int)filter.Phase] is not { } filters)
        {
            throw new KeyNotFoundException(
                $"List for phase {filter.Phase} is not found. Probably, the filter wasn't added yet.");
        }
        if (!filters.Remove(filter)) throw new KeyNotFoundException("Filter wasn't registered yet.");
    }

    public IDamageComposite Apply(IDamageComposite damageComposite, params ReadOnlySpan<DamagePipelinePhase> phases)
    {
        damageComposite.ThrowIfNull(nameof(damageComposite));
        if (phases.IsEmpty) throw new ArgumentException("Must have at least one phase", nameof(phases));

        foreach (var phase in phases)
        {
            if (_filters[(int)phase] is not { } filters) continue;
            for (var i = 0; i < filters.Count; i++)
                damageComposite = Apply(filters[i], damageComposite);
        }
        return damageComposite;
    }

    /// <summary>Filters reuse the lists they return, so a bare list is kept before the next filter runs.</summary>
    static IDamageComposite Apply(IDamageFilter filter, IDamageComposite damageComposite)
    {
        var entries = damageComposite.DamageEntries;
        var remaining = filter.Apply(entries);
        if (ReferenceEquals(remaining, entries)) return damageComposite;
        if (remaining is IDamageComposite composite) return composite;
        var filtered = new DamageComposite(remaining.Count);
        filtered.AddRange(remaining);
        return filtered;
    }

    sealed class FilterPriorityComparer : IComparer<IDamageFilter>
    {
        public int Compare(IDamageFilter? x, IDamageFilter? y) => (int)x!.Precedence - (int)y!.Precedence;
    }
}
