namespace Corvel.Model;

/// <summary>What a rule asks of the tags of a game event.</summary>
public interface ITagRules
{
    ReadOnlySet<string> RequiredTags { get; }

    ReadOnlySet<string> DiscreteTags { get; }

    ReadOnlySet<string> ProhibitedTags { get; }
}
