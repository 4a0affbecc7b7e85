namespace Corvel.Model.Equipment;

using Newtonsoft.Json;

/// <summary>
/// Raises a piece of equipment by one level, for currency and for points. Points come from pieces that are used up and from
/// tokens; whatever is too much comes back as tokens.
/// </summary>
public sealed class UpgradeEquipmentCommand(
    InventoryItem targetItem, IEnumerable<InventoryItem> scrapItems, int singleTokenCount, InventoryItemCollection inventory,
    IEventRuleBrokerModel eventBroker) : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItem>? _targetItem = targetItem?.ToRef();
    [JsonProperty] List<ModelRef<InventoryItem>> _scrapItems = [.. scrapItems.Select(item => item.ToRef())];
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventBroker = eventBroker?.ToRef();
    [JsonProperty] int _singleTokenCount = singleTokenCount;

    public UpgradeEquipmentCommand() : this(null!, [], 0, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var target = _targetItem.GetRequired();
        var inventory = _inventory.GetRequired();
        var events = _eventBroker.GetRequired();
        var gameData = context.GetGameData();
        if (!target.IsItemType(ItemType.Equipment))
            throw new InvalidOperationException($"Item type {target.ItemType} is not valid to be upgraded");
        var maxLevel = gameData.GetEquipmentMaxLevel(target.Rarity);
        if (target.Level >= maxLevel)
            throw new InvalidOperationException($"Item level {target.Level} is maximum level for rarity {target.Rarity}");

        var level = gameData.GetEquipmentLevelDefinition(target.Rarity, target.Level);
        var scrap = _scrapItems.ConvertAll(item => item.GetRequired());
        var points = (long)_singleTokenCount;
        foreach (var item in scrap)
        {
            ThrowIfNotUsable(item, target, inventory);
            points += gameData.GetEquipmentLevelDefinition(item.Rarity, item.Level).EquipmentPointValue;
        }
        if (points < level.EquipmentPointCost)
            throw new InvalidOperationException(
                $"Provided points {points} do not cover the point cost {level.EquipmentPointCost} for equipment level {level.Id}");

        // The player's own tokens go first: where content asks for tokens too, the amounts meet in one part.
        var price = new InventoryItemTransaction();
        var token = inventory.FindOrCreateCurrencyItemWithId(
            nameof(CurrencyType.EquipmentUpgradeToken), context.ModelService, context.ContentManager);
        price.Add(token, points - level.EquipmentPointCost - _singleTokenCount);
        var cost = InventoryParser.CreateLocalOnlyInventoryFromString(level.RawCost ?? "", context.ContentManager, null);
        foreach (var part in cost.CreateTransaction().Parts)
            price.Add(part.Item, part.AmountChange);
        foreach (var item in scrap)
            price.Add(item, -1);
        if (!inventory.CommitTransaction(price)) throw new InvalidOperationException("Transaction failed");

        scrap.ForEach(item => item.SetItemUsedForMerge());
        target.LevelUpEquipment(gameData);
        inventory.MergeItems();
        string[] tags = target.Level == maxLevel
            ? [TagParser.FormatEquipmentLevelTag(target), TagParser.FormatEquipmentMaxLevelTag()]
            : [TagParser.FormatEquipmentLevelTag(target)];
        events.EnterGameEventEntries([new GameEventEntry(GameEvent.UpgradeEquipment, 1, tags)]);
    }

    static void ThrowIfNotUsable(InventoryItem item, InventoryItem target, IEquipmentInventory inventory)
    {
        if (!item.IsItemType(ItemType.Equipment))
            throw new InvalidOperationException(
                $"Item type {item.ItemType} is not valid. Only Equipment items are allowed to use for upgrading");
        if (ReferenceEquals(item, target))
            throw new InvalidOperationException($"Item {item.DefinitionId} {item.RefId} cannot be used up for itself.");
        if (inventory.FindWearer(item) is not null)
            throw new InvalidOperationException(
                $"Item {item.DefinitionId} {item.RefId} has been equipped. Only unequipped items can be used for upgrading");
    }
}
