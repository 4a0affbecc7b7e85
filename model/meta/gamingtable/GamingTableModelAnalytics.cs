/*
 * Feeds the analytics base with the table's level and its counts of open and filled slots. GetCopy
 * reads them into a Snapshot; RecordSnapshot writes the present values, and RecordChange sets them
 * against the copy held by the base.
 */
namespace Corvel.Model.GamingTable;

/// <summary>Reports how the gaming table is used.</summary>
public sealed class GamingTableModelAnalytics(GamingTableModel table)
    : Analyzable<GamingTableModel, GamingTableModelAnalytics.Snapshot>(table)
{
    /// <summary>
    /// Holds plain numbers, so a copy taken earlier does not follow the table when it changes.
    /// </summary>
    public readonly record struct Snapshot(int EffectiveLevel, int UnlockedSlotCount, int FilledSlotCount);

    /// <summary>
    /// GetEffectiveLevel never gives less than 1, so a stored level of 0 is reported as 1.
    /// </summary>
    protected override Snapshot GetCopy(GamingTableModel actual) =>
        new(actual.GetEffectiveLevel(), actual.GetUnlockedSlotCount(), actual.GetFilledSlotCount());

    protected override void RecordSnapshot()
    {
        var present = GetCopy(actual);
        recordable.RecordField("EffectiveLevel", present.EffectiveLevel);
        recordable.RecordField("UnlockedSlotCount", present.UnlockedSlotCount);
        recordable.RecordField("FilledSlotCount", present.FilledSlotCount);
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        recordable.RecordChange("EffectiveLevel", copy.EffectiveLevel, present.EffectiveLevel);
        recordable.RecordChange("UnlockedSlotCount", copy.UnlockedSlotCount, present.UnlockedSlotCount);
        recordable.RecordChange("FilledSlotCount", copy.FilledSlotCount, present.FilledSlotCount);
    }

    protected override bool HasObject(GamingTableModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);
}
