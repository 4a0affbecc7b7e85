namespace Corvel.Model;

/// <summary>Levels, rarity and promotion.</summary>
public sealed partial class InventoryItem
{
    /// <summary>The last answer of the promotion check. It is not saved: a loaded character waits for a new check.</summary>
    public CharacterPromotableStatus LazyPromotableStatus { get; internal set; } = CharacterPromotableStatus.CannotBePromoted;

    /// <summary>Leaves the stats as they are.</summary>
    public void SetLevel(int newLevel, ICharacterUpgradeProvider characterUpgradeProvider)
    {
        ThrowIfNotCharacter(nameof(Level));
        if (!LevelAndRarityValidation.IsCharacterLevelInRange(this, newLevel, characterUpgradeProvider, out var error))
            throw new ArgumentOutOfRangeException(nameof(newLevel), error);
        Level = newLevel;
    }

    public void SetLevelAndUpdateCharacterNonSerializedFields(int newLevel, ICharacterUpgradeProvider characterUpgradeProvider)
    {
        SetLevel(newLevel, characterUpgradeProvider);
        UpdateCharacterNonSerializedFields(characterUpgradeProvider);
    }

    public void LevelUp(ICharacterUpgradeProvider data) => SetLevelAndUpdateCharacterNonSerializedFields(NextLevel, data);

    public void ResetLevel(ICharacterUpgradeProvider data)
    {
        Level = 1;
        UpdateCharacterNonSerializedFields(data);
    }

    /// <summary>The table lends its level, which may lie above the character's own limit.</summary>
    public void SetGamingTableLevel(int newLevel, ICharacterUpgradeProvider data)
    {
        Level = newLevel;
        UpdateCharacterNonSerializedFields(data);
        IsGamingTableLevelActive = true;
    }

    public void RemoveGamingTableLevel(ICharacterUpgradeProvider data)
    {
        IsGamingTableLevelActive = false;
        ResetLevel(data);
    }

    /// <summary>The character keeps the table's level.</summary>
    public void RemoveIsOnGamingTable() => IsGamingTableLevelActive = false;

    public void SetOnBrenmoorHero() => IsOnBrenmoorHero = true;

    public void SetEquipmentLevel(int newLevel, IEquipmentItemDefinitionProvider equipmentProvider)
    {
        if (!LevelAndRarityValidation.IsEquipmentLevelInRange(this, newLevel, equipmentProvider, out var error))
            throw new ArgumentOutOfRangeException(nameof(newLevel), error);
        Level = newLevel;
        UpdateEquipmentNonSerializedFields(equipmentProvider, IsEquipped);
    }

    /// <summary>There may have been more levels once.</summary>
    public void ForgetLostEquipmentLevels(IEquipmentItemDefinitionProvider equipmentProvider) =>
        Level = System.Math.Min(Level, equipmentProvider.GetEquipmentMaxLevel(Rarity));

    public void LevelUpEquipment(IEquipmentItemDefinitionProvider data) => SetEquipmentLevel(NextLevel, data);

    /// <summary>Leaves the stats as they are.</summary>
    public void SetRarity(Rarity newRarity, ICharacterUpgradeProvider upgradeProvider)
    {
        ThrowIfNotCharacter(nameof(Rarity));
        if (!LevelAndRarityValidation.IsCharacterRarityInRange(this, newRarity, upgradeProvider, out var error))
            throw new ArgumentOutOfRangeException(nameof(newRarity), error);
        Rarity = newRarity;
    }

    public void SetRarityAndUpdateCharacterNonSerializedFields(Rarity newRarity, ICharacterUpgradeProvider upgradeProvider)
    {
        SetRarity(newRarity, upgradeProvider);
        UpdateCharacterNonSerializedFields(upgradeProvider);
    }

    public void RarityUp(ICharacterUpgradeProvider data) =>
        SetRarityAndUpdateCharacterNonSerializedFields(Rarity + 1, data);

    public LevelUpValidationResult CanLevelUp(
        IContentManager contentManager, IInventory inventory, ICharacterUpgradeProvider characterProvider)
    {
        if (IsGamingTableLevelActive) return LevelUpValidationResult.AssignedToGamingTableSlot;

        var isAtMaxLevel = Level >= characterProvider.GetMaxLevel(Rarity);
        if (isAtMaxLevel && IsOnBrenmoorHero) return LevelUpValidationResult.AlreadyMaxBrenmoorHeroLevel;
        if (characterProvider.FindLevelDefinition(NextLevel) is not { } nextLevel)
            return LevelUpValidationResult.Failed;
        if (isAtMaxLevel) return LevelUpValidationResult.AlreadyMaxLevel;
        return InventoryParser.ValidateTransactionFromItemAmounts(nextLevel.Cost, contentManager, inventory)
            ? LevelUpValidationResult.Ok
            : LevelUpValidationResult.InsufficentResources;
    }

    public void InvalidatePromotionStatus() => LazyPromotableStatus = CharacterPromotableStatus.Invalid;

    /// <summary>Looks through the roster only when it has changed since the last answer.</summary>
    public bool CanCharacterBePromotedLazy(ICharacterInventory inventory, ICharacterUpgradeProvider characterProvider)
    {
        if (LazyPromotableStatus == CharacterPromotableStatus.Invalid)
            UpdatePromotableStatus(inventory, characterProvider);
        return LazyPromotableStatus == CharacterPromotableStatus.CanBePromoted;
    }

    public void UpdatePromotableStatus(ICharacterInventory inventory, ICharacterUpgradeProvider characterProvider) =>
        LazyPromotableStatus =
            CanCharacterBePromoted(inventory, characterProvider.GetRarityDefinition(Rarity).RarityCost!)
                ? CharacterPromotableStatus.CanBePromoted
                : CharacterPromotableStatus.CannotBePromoted;

    /// <summary>Gives each cost the first character that fits, and uses none twice.</summary>
    public bool CanCharacterBePromoted(ICharacterInventory inventory, IEnumerable<RarityCost> costs)
    {
        costs.ThrowIfNull(nameof(costs));
        if (ItemType != ItemType.Character)
            throw new InvalidOperationException(
                $"Item: {DefinitionId} of type: {ItemType} is not a character item and cannot be promotable");
        if (IsMaxRarity) return false;

        var used = new List<ICharacterItem> { this };
        foreach (var cost in costs)
        {
            var candidates = cost.SameCharacter ? inventory.FindCharactersByDefinitionId(DefinitionId) : inventory.Characters;
            var ingredient = candidates.FirstOrDefault(
                character => cost.CanUpgradeAUsingB(this, character) && !used.Contains(character));
            if (ingredient is null) return false;
            used.Add(ingredient);
        }
        if (used.Count == 1) throw new InvalidOperationException("No costs provided");
        return true;
    }

    /// <summary>Fails at the first rule that a promotion with these ingredients would break.</summary>
    public static void ValidateCanBePromotedWithCharacters(
        ICharacterItem characterToUpgrade,
        IReadOnlyCollection<ICharacterItem> ingredientCharacters,
        ICharacterUpgradeProvider characterProvider)
    {
        if (characterToUpgrade.Rarity >= characterProvider.GetMaxRarity(characterToUpgrade.DefinitionId))
            throw new InvalidOperationException(
                $"Trying to upgrade character at max rarity for character: {characterToUpgrade.Rarity}");
        var rarityDefinition =
            characterProvider.RarityDefinitions.FirstOrDefault(definition => definition.Rarity == characterToUpgrade.Rarity)
            ?? throw new OperationCanceledException("Rarity upgrade definition for rarity not found");

        var color = characterProvider.GetColor(characterToUpgrade.DefinitionId);
        foreach (var ingredient in ingredientCharacters)
        {
            var ingredientColor = characterProvider.GetColor(ingredient.DefinitionId);
            if (ingredientColor != color)
                throw new InvalidOperationException(
                    $"Invalid color character provided {ingredientColor} for color required {color}");
        }

        List<RarityCost> remaining = [.. rarityDefinition.RarityCost ?? []];
        if (remaining.Count != ingredientCharacters.Count)
            throw new InvalidOperationException(
                $"Mismatch between the amount of characters required for upgrading {remaining.Count} " +
                $"and amount of characters provided: {ingredientCharacters.Count}");
        foreach (var ingredient in ingredientCharacters)
        {
            var index = remaining.FindIndex(cost => cost.CanUpgradeAUsingB(characterToUpgrade, ingredient));
            if (index < 0)
                throw new InvalidOperationException(
                    $"A character selected for ingredients in upgrading is not required for the upgrade: {ingredient}");
            remaining.RemoveAt(index);
        }
    }

    void ThrowIfNotCharacter(string setting)
    {
        if (ItemType != ItemType.Character)
            throw new InvalidOperationException($"Item type {ItemType} does not support setting {setting}");
    }
}
