namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>What a character wears.</summary>
public sealed partial class InventoryItem
{
    static readonly EquipmentSlot[] WearableSlots =
        [EquipmentSlot.Hands, EquipmentSlot.Head, EquipmentSlot.Legs, EquipmentSlot.Torso];

    [JsonProperty("SlotA")]
    ModelRef<InventoryItem>? _hands;

    [JsonProperty("SlotB")]
    ModelRef<InventoryItem>? _head;

    [JsonProperty("SlotC")]
    ModelRef<InventoryItem>? _legs;

    [JsonProperty("SlotD")]
    ModelRef<InventoryItem>? _torso;

    /// <summary>In the order hands, head, legs, torso.</summary>
    public IEnumerable<InventoryItem> EquippedItems
    {
        get
        {
            if (_hands?.Ref is { } onHands) yield return onHands;
            if (_head?.Ref is { } onHead) yield return onHead;
            if (_legs?.Ref is { } onLegs) yield return onLegs;
            if (_torso?.Ref is { } onTorso) yield return onTorso;
        }
    }

    public bool HasEquippedItems => EquippedItems.Any();

    public FixedPoint EquipmentTotalHealth =>
        ItemType == ItemType.Character
            ? HealthOf(_hands) + HealthOf(_head) + HealthOf(_legs) + HealthOf(_torso)
            : default;

    public FixedPoint EquipmentTotalAttack =>
        ItemType == ItemType.Character
            ? AttackOf(_hands) + AttackOf(_head) + AttackOf(_legs) + AttackOf(_torso)
            : default;

    public InventoryItem? GetEquipmentAtSlot(EquipmentSlot slot)
    {
        if (ItemType != ItemType.Character)
            throw new InvalidOperationException("Cannot have equipment items on " + ItemType);
        return Slot(slot)?.Ref;
    }

    public bool IsSlotEmpty(EquipmentSlot slot) => GetEquipmentAtSlot(slot) is null;

    public void SetEquipmentAtSlot(EquipmentSlot slot, InventoryItem equipment) =>
        SetEquipmentAtSlot(slot, equipment, out _);

    /// <summary>The piece that was there still counts as equipped: take it off first.</summary>
    public void SetEquipmentAtSlot(EquipmentSlot slot, InventoryItem equipment, out InventoryItem? oldItem)
    {
        if (EquippedItems.Contains(equipment))
            throw new InvalidOperationException("Cannot equip same item to two different slots");
        equipment.ThrowIfNull(nameof(equipment));
        if (!CanEquipItem(equipment))
            throw new InvalidOperationException(
                $"Cannot equip equipment {equipment.DefinitionId} on slot {slot} for {DefinitionId}");

        ref var place = ref Slot(slot);
        oldItem = place?.Ref;
        place = new ModelRef<InventoryItem>(equipment);
        equipment.IsEquipped = true;
    }

    public void RemoveEquipmentAtSlot(EquipmentSlot slot)
    {
        ref var place = ref Slot(slot);
        if (place?.Ref is { } equipment) equipment.IsEquipped = false;
        place = null;
    }

    /// <summary>Puts the piece on and takes off the one that was there; fails before either.</summary>
    public void ReplaceEquipmentAtSlot(EquipmentSlot slot, InventoryItem equipment)
    {
        SetEquipmentAtSlot(slot, equipment, out var oldItem);
        if (oldItem is not null) oldItem.IsEquipped = false;
    }

    public void RemoveAllEquipment()
    {
        foreach (var slot in WearableSlots)
            RemoveEquipmentAtSlot(slot);
    }

    /// <summary>Characters wear equipment of their own colour.</summary>
    public bool CanEquipItem(InventoryItem equipment)
    {
        if (ItemType != ItemType.Character)
            throw new InvalidOperationException("Cannot equip items on item type " + ItemType);
        if (equipment.ItemType != ItemType.Equipment)
            throw new InvalidOperationException(
                $"Cannot equip a non equipment type {equipment.ItemType} on a character");
        return Faction == equipment.Faction;
    }

    static FixedPoint HealthOf(ModelRef<InventoryItem>? slot) => slot?.Ref?._maxHealth ?? default;

    static FixedPoint AttackOf(ModelRef<InventoryItem>? slot) => slot?.Ref?._maxAttack ?? default;

    ref ModelRef<InventoryItem>? Slot(EquipmentSlot slot)
    {
        switch (slot)
        {
            case EquipmentSlot.Hands:
                return ref _hands;
            case EquipmentSlot.Head:
                return ref _head;
            case EquipmentSlot.Legs:
                return ref _legs;
            case EquipmentSlot.Torso:
                return ref _torso;
            default:
                throw new ArgumentOutOfRangeException(nameof(slot), slot, "Slot type is not valid for a character");
        }
    }
}
