/*
 * Writes a task's claimed flag and progress to the analytics, in full through RecordSnapshot or as
 * differences through RecordChange. The progress is the value cached in the model, as no
 * blackboard is available here, so it is as recent as the model's last read or write. Both ways
 * add the definition's details when there are any.
 */
namespace Corvel.Model;

/// <summary>Reports how far a task has come.</summary>
public sealed class CyclicTaskModelAnalytics(CyclicTaskModel task) : Analyzable<CyclicTaskModel, CyclicTaskModelAnalytics.Snapshot>(task)
{
    /// <summary>
    /// Compares by value, which lets RecordChange detect a change in either field with one test.
    /// </summary>
    public readonly record struct Snapshot(bool Claimed, int Progress);

    protected override Snapshot GetCopy(CyclicTaskModel actual) => new(actual.Claimed, actual.AnalyticsCachedProgress);

    protected override void RecordSnapshot()
    {
        recordable.RecordField("DefinitionId", actual.DefinitionId);
        recordable.RecordField("Claimed", actual.Claimed);
        recordable.RecordField("AnalyticsCachedProgress", actual.AnalyticsCachedProgress);
        RecordDefinition();
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        // Leaves before the definition is written, so an unchanged task adds nothing to the
        // record.
        if (present == copy) return;
        recordable.RecordChange("Claimed", copy.Claimed, present.Claimed);
        recordable.RecordChange("AnalyticsCachedProgress", copy.Progress, present.Progress);
        RecordDefinition();
    }

    protected override bool HasObject(CyclicTaskModel other) => ReferenceEquals(actual, other);

    /// <summary>
    /// The cast keeps the low 32 bits of a wider id, and unchecked prevents an overflow exception.
    /// </summary>
    protected override int HashCode() => unchecked((int)actual.RefId);

    void RecordDefinition()
    {
        // Definition throws before setup, so it must not be read until this test has passed.
        if (!actual.HasDefinition) return;
        var definition = actual.Definition;
        recordable.RecordField("Id", definition.Id);
        recordable.RecordField("RequiredProgress", definition.RequiredProgress);
        recordable.RecordField("TaskType", definition.TaskType.ToString());
        recordable.RecordField("RuleEvent", definition.RuleEvent.ToString());
        recordable.RecordField("RuleTags", definition.TagString);
        recordable.RecordField("Rewards", definition.RewardString);
    }
}
