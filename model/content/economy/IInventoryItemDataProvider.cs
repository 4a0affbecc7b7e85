namespace Corvel.Model.Ged;

/// <summary>Finds the definitions behind the items of an inventory.</summary>
public interface IInventoryItemDataProvider :
    IGeneratorItemDefinitionProvider, IShardDefinitionProvider, IEquipmentItemDefinitionProvider, ILootDropDefinitionProvider,
    IResourceGeneratorDefinitionProvider;
