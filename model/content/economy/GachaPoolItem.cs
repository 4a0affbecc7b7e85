namespace Corvel.Model.Ged;

/// <summary>An item of a pool and how likely it is.</summary>
/// <param name="RequiresUnlock">It only comes to players who have had it from elsewhere.</param>
public readonly record struct GachaPoolItem(string ItemId, int Weight, bool RequiresUnlock)
{
    /// <summary>The rule that the player owns at least one.</summary>
    public string UnlockResolverString => $"Inventory.AmountOfItemsWithId(\"{ItemId}\") > 0";
}
