namespace Corvel.Model;

public static class InventoryUtilities
{
    /// <summary>The characters of the highest level, then rarity; of equals, the one who came last.</summary>
    public static IEnumerable<ICharacterItem> GetTopCharacters(int amount, ICharacterInventory characterInventory)
    {
        characterInventory.ThrowIfNull(nameof(characterInventory));
        amount.ThrowIfNotPositive(nameof(amount));
        return characterInventory.Characters
            .OrderByDescending(character => character.Level)
            .ThenByDescending(character => character.Rarity)
            .ThenByDescending(character => character.RefId)
            .Take(amount);
    }

    public static LevelUpValidationResult GetLevelUpValidationResult(
        InventoryItemCollection inventory, ICharacterUpgradeProvider characterUpgradeProvider, IContentManager contentManager) =>
        inventory.Characters.First().CanLevelUp(contentManager, inventory, characterUpgradeProvider);
}
