namespace Corvel.Model;

/// <summary>A character in the player's roster.</summary>
public interface ICharacterItem : IInventoryItem
{
    int Level { get; }

    int NextLevel { get; }

    Rarity Rarity { get; }

    FactionColor Faction { get; }

    bool IsGamingTableLevelActive { get; }

    bool IsOnBrenmoorHero { get; }

    InventoryItemScope Scope { get; }

    Tier Tier { get; }

    int MaxLevel { get; }

    Rarity MaxRarity { get; }

    /// <summary>Attack and health together, by which teams are compared.</summary>
    FixedPoint Power { get; }

    string? DisplayNameKey { get; }

    string? RosterNameKey { get; }

    string? VariantNameKey { get; }

    FixedPoint MaxHealth { get; }

    FixedPoint MaxAttack { get; }

    int MaxMana { get; }

    FixedPoint CriticalChance { get; }

    FixedPoint CriticalMultiplier { get; }

    IReadOnlySet<string> Tags { get; }

    CharacterPromotableStatus LazyPromotableStatus { get; }

    IEnumerable<InventoryItem> EquippedItems { get; }

    bool HasEquippedItems { get; }

    FixedPoint EquipmentTotalHealth { get; }

    FixedPoint EquipmentTotalAttack { get; }

    ICharacterItem InitCharacterWithDefinition(CharacterDefinition characterDefinition, ICharacterUpgradeProvider? characterData);

    void InitWithCharacter(ICharacterItem character);

    void UpdateCharacterNonSerializedFields(ICharacterUpgradeProvider characterData);

    LevelUpValidationResult CanLevelUp(
        IContentManager contentManager, IInventory inventory, ICharacterUpgradeProvider characterProvider);

    void SetLevelAndUpdateCharacterNonSerializedFields(int newLevel, ICharacterUpgradeProvider characterUpgradeProvider);

    void LevelUp(ICharacterUpgradeProvider data);

    void SetRarityAndUpdateCharacterNonSerializedFields(Rarity newRarity, ICharacterUpgradeProvider upgradeProvider);

    void RarityUp(ICharacterUpgradeProvider data);

    void RemoveIsOnGamingTable();

    void SetOnBrenmoorHero();

    bool CanCharacterBePromotedLazy(ICharacterInventory inventory, ICharacterUpgradeProvider characterProvider);

    bool CanCharacterBePromoted(ICharacterInventory inventory, IEnumerable<RarityCost> costs);

    InventoryItem? GetEquipmentAtSlot(EquipmentSlot slot);

    bool IsSlotEmpty(EquipmentSlot slot);

    void SetEquipmentAtSlot(EquipmentSlot slot, InventoryItem equipment);

    void SetEquipmentAtSlot(EquipmentSlot slot, InventoryItem equipment, out InventoryItem? oldItem);

    void RemoveEquipmentAtSlot(EquipmentSlot slot);

    bool CanEquipItem(InventoryItem equipment);
}
