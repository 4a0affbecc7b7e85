/*
 * Keeps the tag rules parsed from a text together with the trigger tags already used; only the
 * used ones are saved.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Which relics a run may offer, by their tags. The rules come from the timetable anew at each launch.</summary>
public sealed class PortalTags : ITagRules
{
    [JsonProperty("UsedTriggerTags")]
    OrderedSet<string> _usedTriggerTags = [];

    /// <summary>
    /// Starts as the result of parsing null, so the properties can be read before
    /// UpdatePreprocessorTags brings the real rules.
    /// </summary>
    PreprocessorTags _tags = TagParser.ParsePreprocessorTags(null);

    public PortalTags()
    {
    }

    public PortalTags(string? relicsPoolTags) => UpdatePreprocessorTags(relicsPoolTags);

    /// <summary>
    /// The used tags are copied into a new set, so later changes to one object do not reach the
    /// other.
    /// </summary>
    public PortalTags(PortalTags existing, string? relicsPoolTags) : this(relicsPoolTags) =>
        _usedTriggerTags = new(existing._usedTriggerTags);

    [JsonIgnore]
    public ReadOnlySet<string> RequiredTags => _tags.RequiredTags;

    [JsonIgnore]
    public ReadOnlySet<string> DiscreteTags => _tags.DiscreteTags;

    [JsonIgnore]
    public ReadOnlySet<string> TriggerTags => _tags.TriggerTags;

    [JsonIgnore]
    public ReadOnlySet<string> ProhibitedTags => _tags.ProhibitedTags;

    [JsonIgnore]
    public ReadOnlySet<string> UsedTriggerTags => _usedTriggerTags.AsReadOnly();

    public void UpdatePreprocessorTags(string? tags) => _tags = TagParser.ParsePreprocessorTags(tags);
}
