/*
 * Writes an achievement's state to the analytics, in full through RecordSnapshot or as differences
 * through RecordChange. Both take the present state from GetCopy, which reads the progress cached
 * in the model because no blackboard is available here, and both end with the details of the
 * current stage.
 */
namespace Corvel.Model;

/// <summary>Reports which goal of an achievement the player is at.</summary>
public sealed class AchievementTaskModelAnalytics(AchievementTaskModel achievement)
    : Analyzable<AchievementTaskModel, AchievementTaskModelAnalytics.Snapshot>(achievement)
{
    /// <summary>
    /// As a record struct it compares by value, so RecordChange can test the three fields at once.
    /// </summary>
    public readonly record struct Snapshot(bool Completed, int Progress, string? StageId);

    /// <summary>
    /// Without a definition AchievementCompleted would throw, so an achievement not yet set up
    /// yields the default snapshot.
    /// </summary>
    protected override Snapshot GetCopy(AchievementTaskModel actual) =>
        actual.HasDefinition ? new(actual.AchievementCompleted, actual.AnalyticsCachedProgress, actual.Definition?.Id) : default;

    protected override void RecordSnapshot()
    {
        var present = GetCopy(actual);
        recordable.RecordField("D", actual.DefinitionId);
        recordable.RecordField("AC", present.Completed);
        recordable.RecordField("ACP", present.Progress);
        // A completed achievement has no current stage and so no id to report.
        if (!present.Completed) recordable.RecordField("Id", present.StageId);
        RecordStage();
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        if (present == copy) return;
        recordable.RecordChange("AC", copy.Completed, present.Completed);
        recordable.RecordChange("ACP", copy.Progress, present.Progress);
        if (!present.Completed && present.StageId != copy.StageId) recordable.RecordField("D", present.StageId);
        RecordStage();
    }

    protected override bool HasObject(AchievementTaskModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);

    void RecordStage()
    {
        // HasDefinition has to be asked first, because reading Definition before setup throws.
        if (!actual.HasDefinition || actual.Definition is not { } stage) return;
        recordable.RecordField("ASI", stage.AchievementStageIndex);
        recordable.RecordField("RP", stage.RequiredProgress);
    }
}
