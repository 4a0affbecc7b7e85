namespace Corvel.Model;

/// <summary>The tutorial makes sure that the player has exactly what its next step needs.</summary>
public sealed class TutorialSetItemAmountCommand : ModelCommand
{
    public TutorialSetItemAmountCommand() { }

    public TutorialSetItemAmountCommand(PlayerInventory inventory, string definitionId, long amount)
    {
        definitionId.ThrowIfNullOrEmpty(nameof(definitionId));
        Inventory = inventory.ToRef();
        DefinitionId = definitionId;
        Amount = amount;
    }

    public ModelRef<PlayerInventory>? Inventory { get; set; }

    public string? DefinitionId { get; set; }

    public long Amount { get; set; }

    /// <summary>Only currencies and characters can be made out of nothing.</summary>
    public static InventoryItem CreateInstance(string id, ModelCommandContext context)
    {
        var itemType = context.ContentManager.GetItemTypeWithDefinitionId(id);
        if (itemType is not (ItemType.Currency or ItemType.Character))
            throw new NotImplementedException($"Creating an instance of type {itemType} is not supported yet.");
        var item = context.ModelService.Create<InventoryItem>();
        item.InitWithParams(id, itemType, context.ContentManager);
        item.TrySetMergeable(true); // or the same currency, won later, would lie beside it and could not be spent with it
        return item;
    }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = Inventory?.Ref ?? throw new InvalidOperationException("Player reference is null.");
        if (string.IsNullOrEmpty(DefinitionId)) throw new InvalidOperationException("DefinitionId is null.");
        var item = inventory.FindInventoryItem(DefinitionId);
        if (item is null && Amount == 0) return;

        if (item is not null && Amount == 0 && item.ShouldBeRemovedAtZeroAmount)
            TakeAway(item, inventory, context);
        else
            inventory.SetItemAmount(item ?? CreateInstance(DefinitionId, context), Amount);
        inventory.SetupForAnalytics(context.AnalyticsManager);
    }

    /// <summary>A team or a wearer that still named it would make the save unreadable.</summary>
    static void TakeAway(InventoryItem item, PlayerInventory inventory, ModelCommandContext context)
    {
        var player = (PlayerModel)context.ModelService.Primary;
        if (item.ItemType == ItemType.Character) player.RelieveOfDuties(item, context.ContentManager);
        else inventory.FindWearer(item)?.RemoveEquipmentAtSlot(item.EquipmentSlot);
        inventory.Remove(item);
        player.RefreshGamingTable(context.ContentManager);
    }
}
