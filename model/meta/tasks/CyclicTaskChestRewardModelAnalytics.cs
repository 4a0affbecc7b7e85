/*
 * Reports a chest's claimed flag together with its definition. The flag is the whole of the
 * compared state, so a change of definition alone does not produce a change record.
 */
namespace Corvel.Model;

/// <summary>Reports which chests the player has opened.</summary>
public sealed class CyclicTaskChestRewardModelAnalytics(CyclicTaskChestRewardModel chest) : Analyzable<CyclicTaskChestRewardModel, bool>(chest)
{
    protected override bool GetCopy(CyclicTaskChestRewardModel actual) => actual.Claimed;

    protected override void RecordSnapshot()
    {
        RecordDefinition();
        recordable.RecordField("Claimed", actual.Claimed);
    }

    protected override void RecordChange()
    {
        // The copy holds the flag as last taken over; without a difference nothing is written.
        if (actual.Claimed == copy) return;
        recordable.RecordField("Claimed", actual.Claimed);
        RecordDefinition();
    }

    protected override bool HasObject(CyclicTaskChestRewardModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);

    void RecordDefinition()
    {
        // A chest can be reported before its setup; then only the flag is recorded.
        if (actual.Definition is not { } definition) return;
        recordable.RecordField("Id", definition.Id);
        recordable.RecordField("RequiredPoints", definition.RequiredPoints);
        recordable.RecordField("ChestRewardType", definition.ChestRewardType.ToString());
        recordable.RecordField("Rewards", definition.RewardString);
    }
}
