/*
 * Checks a wanted rarity or level against the limits that the content providers give, without
 * changing the item. Each public method returns true with a null message, or false with a message
 * that names the item. Both level checks reject values below 1 themselves and leave the upper
 * limit to one shared helper.
 */
namespace Corvel.Model;

/// <summary>Whether an item may take a level or a rarity; when it may not, the error message says why.</summary>
public static class LevelAndRarityValidation
{
    public static bool IsCharacterRarityInRange(
        IValidLevelAndRarity item, Rarity newRarity, ICharacterUpgradeProvider upgradeProvider, out string? errorMessage)
    {
        var id = item.DefinitionId;
        var tier = upgradeProvider.GetTierDefinition(upgradeProvider.GetDefinition(id).Tier);
        // The arms run from top to bottom and the first match picks the message. With a tier from
        // Great to Rad, None fails the first arm, Good the second and RadPlus the third, while
        // Great and Rad themselves pass.
        errorMessage = newRarity switch
        {
            < Rarity.Good => $"Trying to set rarity of {id} below minimum value",
            _ when newRarity < tier.StartingRarity =>
                $"Trying to set rarity of {id} to {newRarity} which is below "
                + $"starting rarity {tier.StartingRarity} of tier {tier.Id}",
            _ when newRarity > tier.MaxRarity =>
                $"Trying to set rarity of {id} to {newRarity} which is past "
                + $"max rarity {tier.MaxRarity} of tier {tier.Id}",
            _ => null,
        };
        return errorMessage is null;
    }

    /// <summary>The rarity that the item has now sets the limit: change the rarity first.</summary>
    public static bool IsCharacterLevelInRange(
        IValidLevelAndRarity item, int newLevel, ICharacterUpgradeProvider characterUpgradeProvider, out string? errorMessage)
    {
        if (newLevel < 1)
        {
            errorMessage = $"Trying to set level of {item.DefinitionId} to {newLevel} for rarity {item.Rarity}";
            return false;
        }
        // The limit comes from the item's present rarity, not from one it is about to get.
        return IsLevelUpTo(characterUpgradeProvider.GetMaxLevel(item.Rarity), item, newLevel, item.Rarity, out errorMessage);
    }

    public static bool IsEquipmentLevelInRange(
        IValidLevelAndRarity item, int newLevel, IEquipmentItemDefinitionProvider equipmentProvider, out string? errorMessage)
    {
        // This comes before the lookup, so an item of another type gets a message and not the
        // exception below.
        if (item.ItemType != ItemType.Equipment)
        {
            errorMessage = $"Item type {item.ItemType} does not support setting Level";
            return false;
        }
        if (newLevel < 1)
        {
            errorMessage = $"Trying to set level of {item.DefinitionId} to {newLevel}";
            return false;
        }
        // The rarity is read from the definition and not from the item, unlike for characters. An
        // unknown id throws, since it is a content error and not a refused level.
        var rarity = equipmentProvider.GetEquipmentItemDefinitionWithId(item.DefinitionId)?.Rarity
            ?? throw new ArgumentException($"There is no equipment with id {item.DefinitionId}.");
        return IsLevelUpTo(equipmentProvider.GetEquipmentMaxLevel(rarity), item, newLevel, rarity, out errorMessage);
    }

    static bool IsLevelUpTo(int maxLevel, IValidLevelAndRarity item, int newLevel, Rarity rarity, out string? errorMessage)
    {
        // The top level itself is allowed: with a limit of 20, level 20 passes and 21 is refused.
        errorMessage = newLevel <= maxLevel
            ? null
            : $"Trying to set level of {item.DefinitionId} to {newLevel} which is past max level {maxLevel} of rarity {rarity}";
        return errorMessage is null;
    }
}
