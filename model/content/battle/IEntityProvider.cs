namespace Corvel.Model.Ged;

/// <summary>Grows a base stat with level and rarity.</summary>
public interface IEntityProvider
{
    FixedPoint GetTotalAttack(FixedPoint baseAttack, int level, Rarity rarity);

    FixedPoint GetTotalHealth(FixedPoint baseHealth, int level, Rarity rarity);
}
