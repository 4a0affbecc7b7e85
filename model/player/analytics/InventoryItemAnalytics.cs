/*
 * Records the grade, amounts and equipment of an inventory item. RecordSnapshot writes the whole
 * present state, whereas RecordChange writes what differs from the earlier copy, and adds the
 * identity when rarity, level, an amount or a slot has changed. A change of the equipped flag ends
 * in a full snapshot. The equipment slots have a meaning only for characters.
 */
namespace Corvel.Model;

/// <summary>Reports items under short names, since there are many of them.</summary>
public sealed class InventoryItemAnalytics(InventoryItem item)
    : Analyzable<InventoryItem, InventoryItemAnalytics.Snapshot>(item)
{
    const long EmptySlot = -1;

    /// <summary>
    /// Equipment is kept as ref ids and not as items, so the copy stays as it was when a slot is
    /// filled anew.
    /// </summary>
    public readonly record struct Snapshot(
        Rarity Rarity,
        int Level,
        long Amount,
        long AmountPaid,
        bool WasUsedForMerge,
        bool IsEquipped,
        long Hands,
        long Head,
        long Legs,
        long Torso);

    protected override Snapshot GetCopy(InventoryItem actual) => new(
        actual.Rarity,
        actual.Level,
        actual.Amount,
        actual.AmountPaid,
        actual.ItemWasUsedForMerge,
        actual.IsEquipped,
        RefIdAt(actual, EquipmentSlot.Hands),
        RefIdAt(actual, EquipmentSlot.Head),
        RefIdAt(actual, EquipmentSlot.Legs),
        RefIdAt(actual, EquipmentSlot.Torso));

    protected override void RecordSnapshot()
    {
        // An item that is used up is passed over here, yet RecordChange still reports the fall of
        // its amount to 0.
        if (actual.Amount == 0) return;
        RecordGrade();
        RecordIdentity();
        if (actual.ItemType == ItemType.Character)
        {
            var present = GetCopy(actual);
            recordable.RecordField("ESHa", present.Hands);
            recordable.RecordField("ESHe", present.Head);
            recordable.RecordField("ESL", present.Legs);
            recordable.RecordField("EST", present.Torso);
        }
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        var changed = false;
        if (present.Rarity != copy.Rarity)
        {
            // A step from rarity 2 to 4 gives a delta of 2; RecordGrade then adds the new rarity
            // with the level, even if the level is the same.
            recordable.RecordField("RV_delta", (int)present.Rarity - (int)copy.Rarity);
            RecordGrade();
            changed = true;
        }
        if (present.WasUsedForMerge != copy.WasUsedForMerge)
        {
            recordable.RecordField("IWUFM", present.WasUsedForMerge);
            RecordGrade();
        }
        if (present.Level != copy.Level)
        {
            recordable.RecordField("L", present.Level);
            recordable.RecordField("L_delta", present.Level - copy.Level);
            changed = true;
        }
        changed |= RecordDelta("A_delta", present.Amount, copy.Amount);
        changed |= RecordDelta("AP_delta", present.AmountPaid, copy.AmountPaid);
        changed |= RecordSlot("ESHa", present.Hands, copy.Hands);
        changed |= RecordSlot("ESHe", present.Head, copy.Head);
        changed |= RecordSlot("ESL", present.Legs, copy.Legs);
        changed |= RecordSlot("EST", present.Torso, copy.Torso);
        // The identity waits until all these comparisons are done, so that it is added once for
        // the whole set.
        if (changed) RecordIdentity();
        if (present.IsEquipped != copy.IsEquipped)
        {
            recordable.RecordField("IE", present.IsEquipped);
            // Writes grade and identity again, with the slots for a character; at an amount of 0
            // it adds nothing, and only the flag is recorded.
            RecordSnapshot();
        }
    }

    protected override bool HasObject(InventoryItem other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);

    void RecordGrade()
    {
        recordable.RecordField("RV", (int)actual.Rarity);
        recordable.RecordField("L", actual.Level);
    }

    void RecordIdentity()
    {
        recordable.RecordField("A", actual.Amount);
        recordable.RecordField("AP", actual.AmountPaid);
        recordable.RecordField("RI", actual.RefId);
        recordable.RecordField("I", actual.ItemType.ToString());
        recordable.RecordField("D", actual.DefinitionId);
        recordable.RecordField("F", actual.Faction.ToString());
    }

    bool RecordDelta(string key, long present, long old)
    {
        if (present == old) return false;
        // The difference is signed: 100 before and 70 now give -30.
        recordable.RecordField(key, present - old);
        return true;
    }

    bool RecordSlot(string key, long present, long old)
    {
        if (present == old) return false;
        // Slots hold ref ids, between which a difference would mean nothing, so the new id itself
        // is recorded; -1 says that the slot was emptied.
        recordable.RecordField(key, present);
        return true;
    }

    /// <summary>
    /// The type is tested first, so only characters are asked for their equipment; other items get
    /// the same -1 as an empty slot and never show a slot change.
    /// </summary>
    static long RefIdAt(InventoryItem item, EquipmentSlot slot) =>
        item.ItemType == ItemType.Character ? item.GetEquipmentAtSlot(slot)?.RefId ?? EmptySlot : EmptySlot;
}
