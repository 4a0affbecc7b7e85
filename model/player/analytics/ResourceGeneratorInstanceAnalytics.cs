namespace Corvel.Model;

/// <summary>Reports how a generator grows and when it is emptied.</summary>
public sealed class ResourceGeneratorInstanceAnalytics(ResourceGeneratorInstance generator)
    : Analyzable<ResourceGeneratorInstance, ResourceGeneratorInstanceAnalytics.Snapshot>(generator)
{
    public readonly record struct Snapshot(int Level, long ClaimTimestamp);

    protected override Snapshot GetCopy(ResourceGeneratorInstance actual) =>
        new(actual.Level, System.Math.Max(0, actual.ClaimTimestamp));

    protected override void RecordSnapshot()
    {
        var present = GetCopy(actual);
        recordable.RecordField("Name", actual.Name);
        recordable.RecordField("Level", present.Level);
        recordable.RecordField("ClaimTimestamp", present.ClaimTimestamp);
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        var hasGrown = recordable.RecordChange("Level", copy.Level, present.Level);
        var wasClaimed = recordable.RecordChange("ClaimTimestamp", copy.ClaimTimestamp, present.ClaimTimestamp);
        if (hasGrown || wasClaimed) recordable.RecordField("Name", actual.Name);
        if (wasClaimed) recordable.RecordField("LastClaimTimestamp", System.Math.Max(0, actual.LastClaimTimestamp));
        recordable.RecordDelta("Level", copy.Level, present.Level);
    }

    protected override bool HasObject(ResourceGeneratorInstance other) => ReferenceEquals(actual, other);

    protected override int HashCode() => actual.Name.GetFnv1aHashCode();
}
