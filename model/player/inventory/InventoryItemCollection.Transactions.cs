namespace Corvel.Model;

/// <summary>Prepares the transactions through which rewards and costs reach an inventory.</summary>
public partial class InventoryItemCollection
{
    /// <summary>A saved item needs the model manager; without one the item is local.</summary>
    public static InventoryItem CreateInventoryItem(IModelManager? modelManager) =>
        modelManager?.Create<InventoryItem>() ?? new InventoryItem();

    /// <summary>
    /// Everything in here as one transaction. It shares the item objects: once it is committed elsewhere, empty this
    /// collection with Clear, since removing an item would zero its amount there too.
    /// </summary>
    public InventoryItemTransaction CreateTransaction()
    {
        foreach (var item in Entries)
            item.TrySetMergeable(true);
        MergeItems();

        var transaction = new InventoryItemTransaction();
        foreach (var item in Entries)
        {
            if (item.AmountPaid > 0) transaction.AddPaid(item, item.AmountPaid);
            if (item.Amount != item.AmountPaid) transaction.Add(item, item.Amount - item.AmountPaid);
        }
        return transaction;
    }

    /// <summary>Takes everything in, or fails and changes nothing: what pays for something is noted only after this.</summary>
    public void Receive(InventoryItemCollection rewards)
    {
        if (!CommitTransaction(rewards.CreateTransaction()))
            throw new InvalidOperationException("The inventory refuses the reward.");
    }

    /// <summary>Takes in a reward that was written long ago, without the things that the game has dropped since.</summary>
    public void ReceiveWhatStillExists(string rewards, bool allowProperties, ModelCommandContext context) =>
        Receive(InventoryParser.CreateInventoryFromDefinitions(
            InventoryParser.ParseWhatStillExists(rewards, allowProperties, context.ContentManager), context.ContentManager, context.ModelService));

    /// <summary>Takes a price that content gives as an item text with negative amounts, or changes nothing.</summary>
    public bool TryPay(string price, IContentManager contentManager) =>
        CommitTransaction(InventoryParser.CreateLocalOnlyInventoryFromString(price, contentManager, null).CreateTransaction());

    /// <summary>Uses the items held here. Only currencies, generator items and shards can be found by their id alone.</summary>
    public InventoryItemTransaction FindOrCreateTransactionFromDefinitions(
        IEnumerable<ItemAmountDefinition> costs, IModelManager? modelManager, IContentManager contentManager)
    {
        var transaction = new InventoryItemTransaction();
        foreach (var cost in costs)
        {
            if (cost.ItemType is not (ItemType.Currency or ItemType.ResourceGenerator or ItemType.Shard))
                throw new InvalidOperationException($"Item type {cost.ItemType} is not supported");
            var item = FindOrCreateItem(cost.ItemType, cost.DefinitionId, modelManager, contentManager);
            if (cost.ItemAmount != 0) transaction.Add(item, cost.ItemAmount);
        }
        return transaction;
    }

    public InventoryItem FindOrCreateCurrencyItemWithId(
        string id, IModelManager? modelManager, IContentManager contentManager) =>
        FindOrCreateItem(ItemType.Currency, id, modelManager, contentManager);

    public InventoryItem FindOrCreateShardItemWithId(
        string id, IModelManager? modelManager, IContentManager contentManager) =>
        FindOrCreateItem(ItemType.Shard, id, modelManager, contentManager);

    public InventoryItem FindOrCreateGeneratorItemWithId(
        string id, IModelManager? modelManager, IContentManager contentManager) =>
        FindOrCreateItem(ItemType.ResourceGenerator, id, modelManager, contentManager);

    public InventoryItemTransaction CreateTransactionFromDefinitions(
        IEnumerable<ItemAmountDefinition> costs, IModelManager? modelManager, IContentManager contentManager)
    {
        var transaction = new InventoryItemTransaction();
        foreach (var cost in costs)
        {
            if (cost.ItemAmount != 0)
                transaction.Add(InventoryParser.CreateItem(cost, contentManager, modelManager), cost.ItemAmount);
        }
        return transaction;
    }

    public InventoryItemTransaction CreateNonUniqueItemTransactionFromDefinitions(
        IEnumerable<ItemAmountDefinition> costs, IModelManager? modelManager, IContentManager contentManager)
    {
        var transaction = new InventoryItemTransaction();
        foreach (var cost in costs)
        {
            cost.ItemType.IsUniqueType().ThrowIfTrue(nameof(costs), $"contained a unique type {cost.ItemType}");
            if (cost.ItemAmount != 0)
                transaction.Add(
                    CreateInventoryItem(modelManager).InitNonUniqueItemFromItemAmount(cost, contentManager), cost.ItemAmount);
        }
        return transaction;
    }

    InventoryItem FindOrCreateItem(
        ItemType itemType, string id, IModelManager? modelManager, IContentManager contentManager)
    {
        if (FindItem(itemType, id) is { } held) return held;
        var item = CreateInventoryItem(modelManager);
        item.InitWithParams(id, itemType, contentManager);
        item.TrySetMergeable(true); // or more of the same, won later, would lie beside it
        return item;
    }
}
