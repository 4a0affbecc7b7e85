namespace Corvel.Model;

/// <summary>The tags of a rule, sorted by what they ask of a game event.</summary>
public sealed class PreprocessorTags
{
    public PreprocessorTags(
        ISet<string> requiredTags, ISet<string> discreteTags, ISet<string> triggerTags, ISet<string> prohibitedTags)
    {
        requiredTags.ThrowIfNull(nameof(requiredTags));
        discreteTags.ThrowIfNull(nameof(discreteTags));
        triggerTags.ThrowIfNull(nameof(triggerTags));
        prohibitedTags.ThrowIfNull(nameof(prohibitedTags));
        RequiredTags = requiredTags.AsReadOnly();
        DiscreteTags = discreteTags.AsReadOnly();
        TriggerTags = triggerTags.AsReadOnly();
        ProhibitedTags = prohibitedTags.AsReadOnly();
    }

    /// <summary>The event carries all of them.</summary>
    public ReadOnlySet<string> RequiredTags { get; }

    /// <summary>The event carries at least one of them.</summary>
    public ReadOnlySet<string> DiscreteTags { get; }

    /// <summary>The event carries one that no event has brought before.</summary>
    public ReadOnlySet<string> TriggerTags { get; }

    /// <summary>The event carries none of them.</summary>
    public ReadOnlySet<string> ProhibitedTags { get; }
}
