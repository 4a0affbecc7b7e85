namespace Corvel.Model.Gacha;

/// <summary>Decides how likely each item of a pool is for this player.</summary>
public interface IWeightResolver
{
    int GetWeightForItem(GachaPoolItem poolItem);

    void SetPool(IReadOnlyList<GachaPoolItem> pool, GachaPoolDefinition poolDefinition);
}
