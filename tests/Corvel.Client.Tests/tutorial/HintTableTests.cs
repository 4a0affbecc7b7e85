namespace Corvel.Client.Tests.Tutorial;

/// <summary>Walks the story mission by mission, and asks each time which features and hints are new.</summary>
public sealed class HintTableTests(Xunit.Abstractions.ITestOutputHelper output)
{
    [Fact]
    public void EachHintComesOnceAndNoTwoWaitOnOneScreen()
    {
        var content = ShippedContent.Load();
        var player = new PlayerSession(content: content).Player;
        var rules = content.GetTutorialData().ContextualRuleDefinitions!.Where(rule => rule.RuleEvent == GameEvent.ChangeState).ToList();
        var evaluator = new ClientExpressionEvaluator(player, content);
        var features = Enum.GetValues<FeatureUnlock>().Where(feature => content.GetFeatureUnlockProvider().Definitions.ContainsKey(feature)).ToList();
        HashSet<FeatureUnlock> open = [];
        HashSet<string> seen = [];
        var crowded = new List<string>();
        foreach (var mission in content.GetStoryProvider().GetMissionDefinitions())
        {
            player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = mission.ChapterNumber;
            player.StoryProgressModel.DefaultDifficultyProgress.CurrentMissionNumber = mission.MissionNumber;
            var opened = features.Where(feature => player.AvailabilityResolver.IsFeatureUnlocked(feature) && open.Add(feature)).ToList();
            var hints = rules.Where(rule => !seen.Contains(rule.TutorialId) && evaluator.Evaluate(rule.TriggerRequirements!) is true).ToList();
            foreach (var hint in hints) seen.Add(hint.TutorialId);
            output.WriteLine($"{mission.ChapterNumber}.{mission.MissionNumber}  {string.Join(", ", opened),-60}  {string.Join(", ", hints.Select(hint => $"{hint.TutorialId} ({hint.TagText})"))}");
            crowded.AddRange(hints.GroupBy(hint => hint.TagText).Where(screen => screen.Count() > 1).Select(screen => $"{mission.Id}: {string.Join(" and ", screen.Select(hint => hint.TutorialId))} begin on {screen.Key}"));
        }
        Assert.Empty(crowded);
        Assert.Empty(rules.Select(rule => rule.TutorialId).Except(seen).Select(hint => $"{hint} never comes"));
    }
}
