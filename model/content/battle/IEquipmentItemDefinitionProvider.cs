/*
 * Looks up equipment and its level data, and works out level limits and total stats for a rarity.
 * The level check in LevelAndRarityValidation relies on it.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds equipment and how far it can be improved.</summary>
public interface IEquipmentItemDefinitionProvider
{
    /// <summary>
    /// The result may be null, and callers must handle that; LevelAndRarityValidation turns it into
    /// an exception.
    /// </summary>
    EquipmentItemDefinition? GetEquipmentItemDefinitionWithId(string id);

    EquipmentLevelDefinition GetEquipmentLevelDefinition(Rarity rarity, int level);

    int GetEquipmentMaxLevel(Rarity rarity);

    FixedPoint GetEquipmentTotalAttack(Rarity rarity, int level, FixedPoint baseAttack);

    FixedPoint GetEquipmentTotalHealth(Rarity rarity, int level, FixedPoint baseHealth);
}
