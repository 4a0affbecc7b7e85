namespace Corvel.Model.Battle.Entity;

/// <summary>Raises or lowers a stat by a share of its base value.</summary>
public sealed class EntityStatFilter(EntityStat appliesTo, FixedPoint multiplier) : IEntityStatFilter
{
    public FixedPoint Apply(FixedPoint baseValue) => baseValue * multiplier;

    public bool AppliesTo(EntityStat stat) => stat == appliesTo;
}
