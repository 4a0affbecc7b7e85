namespace Corvel.Model;

/// <summary>An inventory of the player's model tree, which also prepares transactions from item amounts.</summary>
public interface IInventoryModel : IInventory, IModel
{
    InventoryItemTransaction FindOrCreateTransactionFromDefinitions(
        IEnumerable<ItemAmountDefinition> costs, IModelManager? modelManager, IContentManager contentManager);

    InventoryItemTransaction CreateTransactionFromDefinitions(
        IEnumerable<ItemAmountDefinition> costs, IModelManager? modelManager, IContentManager contentManager);

    /// <summary>Refuses characters and equipment.</summary>
    InventoryItemTransaction CreateNonUniqueItemTransactionFromDefinitions(
        IEnumerable<ItemAmountDefinition> costs, IModelManager? modelManager, IContentManager contentManager);

    ICharacterInventory AsCharacterInventory { get; }
}
