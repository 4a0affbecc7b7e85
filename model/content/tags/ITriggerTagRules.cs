namespace Corvel.Model;

/// <summary>A rule that counts each of its trigger tags once.</summary>
public interface ITriggerTagRules : ITagRules
{
    ReadOnlySet<string> TriggerTags { get; }

    ReadOnlySet<string> UsedTriggerTags { get; }

    void RecordMatchingTriggerTags(ISet<string> evaluatedTags);
}
