namespace Corvel.Model.Battle.Entity;

using Orlend.Sdk.Math;

public interface IEntityStatFilter
{
    /// <summary>The amount to add to the stat.</summary>
    FixedPoint Apply(FixedPoint baseValue);

    bool AppliesTo(EntityStat stat);
}
