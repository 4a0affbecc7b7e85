namespace Corvel.Model.Battle.Entity;

public interface IEntityStatFilter
{
    /// <summary>The amount to add to the stat.</summary>
    FixedPoint Apply(FixedPoint baseValue);

    bool AppliesTo(EntityStat stat);
}
