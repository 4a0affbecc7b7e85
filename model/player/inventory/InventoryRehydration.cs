namespace Corvel.Model;

/// <summary>Gives loaded items back what is not saved, since content decides it.</summary>
public static class InventoryRehydration
{
    public static void RehydrateItems(
        InventoryItemCollection inventory, ICharacterUpgradeProvider characterUpgradeProvider, IInventoryItemDataProvider gameData)
    {
        foreach (var character in inventory.Characters)
            character.UpdateCharacterNonSerializedFields(characterUpgradeProvider);

        var equippedRefIds = inventory.Characters
            .SelectMany(character => character.EquippedItems)
            .Select(equipment => equipment.RefId)
            .ToHashSet();
        foreach (var equipment in inventory.Equipment)
        {
            equipment.ForgetLostEquipmentLevels(gameData);
            equipment.UpdateEquipmentNonSerializedFields(gameData, equippedRefIds.Contains(equipment.RefId));
        }

        foreach (var shard in inventory.ItemsOfType(ItemType.Shard))
            shard.UpdateShardItemNonSerializedFields(gameData.GetShardItemDefinitionWithId(shard.DefinitionId));
        foreach (var generator in inventory.ItemsOfType(ItemType.ResourceGenerator))
            generator.UpdateGeneratorItemNonSerializedFields(gameData.GetGeneratorItemDefinitionById(generator.DefinitionId)!);
    }
}
