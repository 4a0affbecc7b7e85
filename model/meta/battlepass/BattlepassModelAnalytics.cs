namespace Corvel.Model.Shop;

/// <summary>Reports which rewards of each battle pass are claimed, in a field named after the pass.</summary>
public sealed class BattlepassModelAnalytics(BattlepassModel battlepasses)
    : Analyzable<BattlepassModel, IReadOnlyDictionary<string, IReadOnlySet<string>>>(battlepasses)
{
    const string Separator = ", ";

    protected override IReadOnlyDictionary<string, IReadOnlySet<string>> GetCopy(BattlepassModel actual) => actual.GetCopyOfClaimedMilestones();

    protected override void RecordSnapshot()
    {
        foreach (var (passId, claimed) in GetCopy(actual))
            Record(passId, claimed);
    }

    /// <summary>What was claimed since, or what a pass that started over has lost.</summary>
    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        RecordMissing(present, copy);
        RecordMissing(copy, present);
    }

    protected override bool HasObject(BattlepassModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);

    void RecordMissing(IReadOnlyDictionary<string, IReadOnlySet<string>> from, IReadOnlyDictionary<string, IReadOnlySet<string>> to)
    {
        foreach (var (passId, claimed) in from)
        {
            var missing = to.TryGetValue(passId, out var others) ? claimed.Except(others).ToList() : [.. claimed];
            if (missing.Count > 0) Record(passId, missing);
        }
    }

    void Record(string passId, IEnumerable<string> rewards) => recordable.RecordField(passId, string.Join(Separator, rewards));
}
