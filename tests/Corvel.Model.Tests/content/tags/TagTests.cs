/*
 * Checks how comma-separated tag texts are parsed and how rules built from them match the tags of
 * an event. Plain tags must all be present, at least one of those marked ~ must be, and none
 * marked ! may be. Tags marked @ are triggers, which a rule remembers once seen. The nested Rule
 * class supplies the parsed sets and holds that memory.
 */
namespace Corvel.Model.Tests.Content;

public sealed class TagTests
{
    /// <summary>
    /// Blanks go even from inside a tag, so "a b" becomes ab, while an empty entry between two
    /// commas is kept. A null expectation stands for no tags, because splitting a text yields at
    /// least one part.
    /// </summary>
    [Theory]
    [InlineData("a, b,\r\nc", "a|b|c")]
    [InlineData("a b", "ab")]
    [InlineData("a,,b", "a||b")]
    [InlineData("", null)]
    public void BlanksAndLineBreaksDoNotCount(string text, string? tags) =>
        Assert.Equal(tags?.Split('|') ?? [], TagParser.ParseTags(text));

    [Fact]
    public void SignsSortTheTagsOfARule()
    {
        // The sign is cut off the tag, and the trailing comma adds no empty tag.
        var tags = TagParser.ParsePreprocessorTags("Story, ~Chapter1, ~Chapter2, @Victory, !Lab,");

        Assert.Equal(["Story"], tags.RequiredTags);
        Assert.Equal(["Chapter1", "Chapter2"], tags.DiscreteTags);
        Assert.Equal(["Victory"], tags.TriggerTags);
        Assert.Equal(["Lab"], tags.ProhibitedTags);
    }

    [Theory]
    [InlineData("Story,~Chapter1,~Chapter2", "Story,Chapter2", true)]
    [InlineData("Story,~Chapter1,~Chapter2", "Story,Chapter3", false)]
    [InlineData("Story,Boss", "Story", false)]
    [InlineData("!Lab", "Story", true)]
    [InlineData("!Lab", "Lab", false)]
    [InlineData("", "Lab", true)]
    public void ARuleMatchesEventsByTheirTags(string rule, string tags, bool matches) =>
        Assert.Equal(matches, TagUtility.EvaluateTags(TagParser.ParseTags(tags), new Rule(rule)));

    [Fact]
    public void ATriggerTagCountsOnceEvenWhenTheRuleFails()
    {
        var rule = new Rule("!Lab,@Bell,@Lamp");

        // Lab forbids the match, yet Bell is recorded as used. That is why Bell alone fails on the
        // next call, and why the third succeeds only through Lamp, which is still new.
        Assert.False(TagUtility.EvaluateAndRecordTags(TagParser.ParseTags("Lab,Bell"), rule));
        Assert.False(TagUtility.EvaluateAndRecordTags(TagParser.ParseTags("Bell"), rule));
        Assert.True(TagUtility.EvaluateAndRecordTags(TagParser.ParseTags("Bell,Lamp"), rule));
    }

    sealed class Rule(string text) : ITriggerTagRules
    {
        readonly PreprocessorTags tags = TagParser.ParsePreprocessorTags(text);
        /// <summary>
        /// Grows over the life of the rule, so the order of evaluations matters and a rule object
        /// cannot be reused for an independent check.
        /// </summary>
        readonly OrderedSet<string> used = [];

        public ReadOnlySet<string> RequiredTags => tags.RequiredTags;

        public ReadOnlySet<string> DiscreteTags => tags.DiscreteTags;

        public ReadOnlySet<string> ProhibitedTags => tags.ProhibitedTags;

        public ReadOnlySet<string> TriggerTags => tags.TriggerTags;

        public ReadOnlySet<string> UsedTriggerTags => used.AsReadOnly();

        /// <summary>
        /// Passes the tags already used along with the event's tags, then adds the matches to the
        /// set, where a repeated tag has no effect.
        /// </summary>
        public void RecordMatchingTriggerTags(ISet<string> evaluatedTags) =>
            used.UnionWith(TagUtility.FindMatchingTriggerTags(evaluatedTags, TriggerTags, UsedTriggerTags));
    }
}
