namespace Corvel.Model.Gacha;

/// <summary>Every item has the weight that content gives it.</summary>
public sealed class DefaultWeightResolver : IWeightResolver
{
    public int GetWeightForItem(GachaPoolItem poolItem) => poolItem.Weight;

    public void SetPool(IReadOnlyList<GachaPoolItem> pool, GachaPoolDefinition poolDefinition)
    {
    }
}
