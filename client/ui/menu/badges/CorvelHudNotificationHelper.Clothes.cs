namespace Corvel.UI;

using Wardrobe = Dictionary<(EquipmentSlot Slot, FactionColor Craft), Rarity>;

public sealed partial class CorvelHudNotificationHelper
{
    static readonly EquipmentSlot[] Slots = [EquipmentSlot.Head, EquipmentSlot.Torso, EquipmentSlot.Hands, EquipmentSlot.Legs];

    public bool ShouldShowEquipItemNotification(ICharacterItem hero) => Counts(hero, FindLowestLevelThatCounts()) && CanPutOn(hero, FindFreeClothes());

    public bool HaveEquippableItemsForCharacters(IEnumerable<ICharacterItem> heroes)
    {
        var wardrobe = FindFreeClothes();
        return heroes.Any(hero => CanPutOn(hero, wardrobe));
    }

    public bool ShouldShowEquipSlotNotification(ICharacterItem hero, EquipmentSlot slot) => CanPutOn(hero, slot, FindFreeClothes());

    public bool ShouldShowEquipHeadNotification(ICharacterItem hero) => ShouldShowEquipSlotNotification(hero, EquipmentSlot.Head);

    public bool ShouldShowEquipTorsoNotification(ICharacterItem hero) => ShouldShowEquipSlotNotification(hero, EquipmentSlot.Torso);

    public bool ShouldShowEquipHandsNotification(ICharacterItem hero) => ShouldShowEquipSlotNotification(hero, EquipmentSlot.Hands);

    public bool ShouldShowEquipLegsNotification(ICharacterItem hero) => ShouldShowEquipSlotNotification(hero, EquipmentSlot.Legs);

    /// <summary>The next level can be paid, if it costs anything, and thread and the other unworn clothes together give enough points for it.</summary>
    public bool ShouldShowEquipmentUpgradeNotification(InventoryItem clothes)
    {
        if (!_player.IsFeatureUnlocked(FeatureUnlock.Equipment) || clothes.Level >= gameData.GetEquipmentMaxLevel(clothes.Rarity))
            return false;
        var next = gameData.GetEquipmentLevelDefinition(clothes.Rarity, clothes.Level);
        var points = Inventory.GetAmountWithDefinitionId(nameof(CurrencyType.EquipmentUpgradeToken))
            + Inventory.Equipment.Where(other => !other.IsEquipped && !other.Equals(clothes))
                .Sum(other => gameData.GetEquipmentLevelDefinition(other.Rarity, other.Level).EquipmentPointValue);
        return points >= next.EquipmentPointCost && (string.IsNullOrEmpty(next.RawCost) || CanPay(next.RawCost));
    }

    public bool ShouldShowUpgradeHeadNotification(ICharacterItem hero) => CanUpgrade(hero, EquipmentSlot.Head);

    public bool ShouldShowUpgradeTorsoNotification(ICharacterItem hero) => CanUpgrade(hero, EquipmentSlot.Torso);

    public bool ShouldShowUpgradeHandsNotification(ICharacterItem hero) => CanUpgrade(hero, EquipmentSlot.Hands);

    public bool ShouldShowUpgradeLegsNotification(ICharacterItem hero) => CanUpgrade(hero, EquipmentSlot.Legs);

    bool CanUpgrade(ICharacterItem hero, EquipmentSlot slot) => hero.GetEquipmentAtSlot(slot) is { } worn && ShouldShowEquipmentUpgradeNotification(worn);

    static bool CanPutOn(ICharacterItem hero, Wardrobe wardrobe) => Array.Exists(Slots, slot => CanPutOn(hero, slot, wardrobe));

    static bool CanPutOn(ICharacterItem hero, EquipmentSlot slot, Wardrobe wardrobe) =>
        wardrobe.TryGetValue((slot, hero.Faction), out var best) && (hero.GetEquipmentAtSlot(slot) is not { } worn || best > worn.Rarity);

    /// <summary>The rarest thing that nobody wears, for each part of the body and each craft. Empty while clothes are locked.</summary>
    Wardrobe FindFreeClothes()
    {
        var best = new Wardrobe();
        if (!_player.IsFeatureUnlocked(FeatureUnlock.Equipment)) return best;
        foreach (var clothes in Inventory.Equipment)
        {
            var place = (clothes.EquipmentSlot, clothes.Faction);
            if (!clothes.IsEquipped && (!best.TryGetValue(place, out var rarity) || clothes.Rarity > rarity))
                best[place] = clothes.Rarity;
        }
        return best;
    }
}
