/*
 * Feeds the analytics base with the seated character and the cooldown end of one slot. GetCopy
 * reads them into a Snapshot, RecordSnapshot writes the present state, and RecordChange sets it
 * against the copy held by the base.
 */
namespace Corvel.Model.GamingTable;

/// <summary>Reports who sits in a slot.</summary>
public sealed class GamingTableSlotModelAnalytics(GamingTableSlotModel slot)
    : Analyzable<GamingTableSlotModel, GamingTableSlotModelAnalytics.Snapshot>(slot)
{
    /// <summary>
    /// Reported for an empty seat, so a character with RefId 42 who leaves shows as a change from
    /// 42 to -1.
    /// </summary>
    const long NobodyRefId = -1;
    const string NobodyId = "Empty";

    public readonly record struct Snapshot(long CharacterRefId, long CooldownEndTime, string CharacterDefinitionId);

    protected override Snapshot GetCopy(GamingTableSlotModel actual) => new(
        actual.GetItem()?.RefId ?? NobodyRefId, actual.GetCooldownEndTime(), actual.GetItem()?.DefinitionId ?? NobodyId);

    /// <summary>
    /// The cooldown end is left out here and is reported only as a change.
    /// </summary>
    protected override void RecordSnapshot()
    {
        var present = GetCopy(actual);
        recordable.RecordField("Index", actual.GetIndex());
        recordable.RecordField("CharacterRefId", present.CharacterRefId);
        recordable.RecordField("CharacterDefinitionId", present.CharacterDefinitionId);
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        recordable.RecordChange("CharacterRefId", copy.CharacterRefId, present.CharacterRefId);
        recordable.RecordChange("CooldownEndtime", copy.CooldownEndTime, present.CooldownEndTime);
        recordable.RecordChange("CharacterDefinitionId", copy.CharacterDefinitionId, present.CharacterDefinitionId);
        // Records compare by value, so the index is added only when one of the three values
        // differs, to tell which slot the change belongs to.
        if (copy != present) recordable.RecordField("Index", actual.GetIndex());
    }

    protected override bool HasObject(GamingTableSlotModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);
}
