namespace Corvel.UI;

/// <summary>What the player has just been given.</summary>
public sealed class RewardViewModel(IEnumerable<ItemAmountDefinition> rewards, ICommandPipeline commandPipeline) : IViewModel
{
    public RewardViewModel(string rewards, ICommandPipeline commandPipeline)
        : this(InventoryParser.ParseToItemDefinitions(rewards, allowProperties: false), commandPipeline)
    {
    }

    public IReadOnlyList<InventoryItem> InventoryItems { get; } =
        [.. InventoryParser.CreateInventoryFromDefinitions(rewards, commandPipeline.ContentManager!, null).Entries];

    /// <summary>They hold something, too, and are opened elsewhere.</summary>
    public bool HasHampers => InventoryItems.Any(item => item.ItemType == ItemType.ResourceGenerator);
}
