namespace Corvel.Model;

/// <summary>Decides whether the tags of a game event satisfy a rule. Tags of a kind that a rule does not use ask for nothing.</summary>
public static class TagUtility
{
    public static bool MatchesTags(ISet<string> evaluatedTags, ReadOnlySet<string> requiredTags) =>
        requiredTags.All(evaluatedTags.Contains);

    public static bool MatchesDiscreteTags(ISet<string> evaluatedTags, ReadOnlySet<string> discreteTags) =>
        discreteTags.Count == 0 || discreteTags.Any(evaluatedTags.Contains);

    public static bool MatchesProhibitedTags(ISet<string> evaluatedTags, ReadOnlySet<string> prohibitedTags) =>
        !prohibitedTags.Any(evaluatedTags.Contains);

    /// <summary>The trigger tags that the event brings for the first time.</summary>
    public static ISet<string> FindMatchingTriggerTags(
        ISet<string> evaluatedTags, ReadOnlySet<string> triggerTags, ReadOnlySet<string> usedTriggerTags) =>
        new OrderedSet<string>(evaluatedTags.Where(tag => triggerTags.Contains(tag) && !usedTriggerTags.Contains(tag)));

    public static bool MatchesTriggerTags(
        ISet<string> evaluatedTags, ReadOnlySet<string> triggerTags, ReadOnlySet<string> usedTriggerTags) =>
        triggerTags.Count == 0 || FindMatchingTriggerTags(evaluatedTags, triggerTags, usedTriggerTags).Count > 0;

    public static bool EvaluateTags(ISet<string> evaluatedTags, ITagRules tagRules) =>
        MatchesTags(evaluatedTags, tagRules.RequiredTags)
        && MatchesDiscreteTags(evaluatedTags, tagRules.DiscreteTags)
        && MatchesProhibitedTags(evaluatedTags, tagRules.ProhibitedTags);

    /// <summary>Uses up the trigger tags of the event even when it does not satisfy the rule.</summary>
    public static bool EvaluateAndRecordTags(ISet<string> evaluatedTags, ITriggerTagRules tagRules)
    {
        var matches = EvaluateTags(evaluatedTags, tagRules)
            && MatchesTriggerTags(evaluatedTags, tagRules.TriggerTags, tagRules.UsedTriggerTags);
        tagRules.RecordMatchingTriggerTags(evaluatedTags);
        return matches;
    }
}
