namespace Corvel.UI;

/// <summary>Converters for shards and the time that generators save.</summary>
public sealed class InventoryViewBindingHelper : IViewModel
{
    const string HourFormatLocalizationKey = "Generic.Label.HourFormat";

    [Inject] PlayerInventory _inventory = null!;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;

    /// <summary>1 and more: enough to claim what the shards make.</summary>
    public float GetShardItemClaimProgress(InventoryItem item) =>
        item.ItemType == ItemType.Shard ? _inventory.GetAmount(item) / (float)Math.Max(1, item.ShardClaimCost) : 0;

    /// <summary>Each piece of clothing is a thing of its own.</summary>
    public bool IsCounted(InventoryItem item) => !item.IsUniqueType;

    /// <summary>All clothes have a level. The first goes without saying: a "1" would be taken for an amount.</summary>
    public bool ShowsLevel(InventoryItem item) => item is { IsUniqueType: true, Level: > 1 };

    /// <summary>Such as "x8" on equal clothes.</summary>
    public string GetPileText(InventoryItem item) =>
        item.IsUniqueType && _inventory.Equipment.Count(other => Equals(InventoryViewModel.PileOf(other), InventoryViewModel.PileOf(item))) is > 1 and var count ? $"x{count}" : "";

    public string GetGeneratorItemHoursText(InventoryItem item) => _localizationProvider.Get(HourFormatLocalizationKey, item.ResourceTimeSpan);

    public bool ShardItemClaimable(InventoryItem? item) => item is { ItemType: ItemType.Shard } && item.Amount >= item.ShardClaimCost;

    public bool AnyShardItemClaimable() => _inventory.ItemsOfType(ItemType.Shard).Any(ShardItemClaimable);

    /// <summary>Loot drops stay closed.</summary>
    public IEnumerable<InventoryItem> ParseRewardsFromString(string rewards) =>
        InventoryParser.CreateLocalOnlyInventoryFromString(rewards, _commandPipeline.ContentManager!, null).Entries;
}
