/*
 * Turns rewards given as a string, as definitions or as items into one list of items. The string
 * constructor parses into definitions, the one for definitions builds an inventory, and both end
 * in the primary constructor, which copies the entries into a list of its own.
 */
namespace Corvel.UI;

/// <summary>What the player has just been given.</summary>
public sealed class RewardViewModel(IEnumerable<InventoryItem> items) : IViewModel
{
    public RewardViewModel(IEnumerable<ItemAmountDefinition> rewards, ICommandPipeline commandPipeline)
        : this(InventoryParser.CreateInventoryFromDefinitions(rewards, commandPipeline.ContentManager!, null).Entries)
    {
    }

    public RewardViewModel(string rewards, ICommandPipeline commandPipeline)
        : this(InventoryParser.ParseToItemDefinitions(rewards, allowProperties: false), commandPipeline)
    {
    }

    public IReadOnlyList<InventoryItem> InventoryItems { get; } = [.. items];

    /// <summary>They hold something, too, and are opened elsewhere.</summary>
    public bool HasHampers => InventoryItems.Any(item => item.ItemType == ItemType.ResourceGenerator);
}
