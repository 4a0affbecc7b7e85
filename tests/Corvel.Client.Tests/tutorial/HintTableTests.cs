/*
 * Checks the shipped rules for hints without starting the game: a PlayerSession supplies the
 * player, and a ClientExpressionEvaluator answers whether a rule's TriggerRequirements hold. The
 * long test moves one player through the missions and gathers what becomes due at each. The others
 * pick one rule by its Id, change the player and ask the same evaluator again, so they rely on it
 * seeing the player as they are at that moment.
 */
namespace Corvel.Client.Tests.Tutorial;

/// <summary>Walks the story mission by mission, and asks each time which features and hints are new.</summary>
public sealed class HintTableTests(Xunit.Abstractions.ITestOutputHelper output)
{
    [Fact]
    public void EachHintComesOnceAndNoTwoWaitOnOneScreen()
    {
        var content = ShippedContent.Load();
        var session = new PlayerSession(content: content);
        var player = session.Player;
        var rules = content.GetTutorialData().ContextualRuleDefinitions!.Where(rule => rule.RuleEvent == GameEvent.ChangeState).ToList();
        var evaluator = new ClientExpressionEvaluator(player, content);
        // The last mission of the first chapter pays them, and the hand leads to whom they fit.
        session.Give("Gear_EmberHead1");
        // The old variable is taken out first, so that the fixed value R stands in its place
        // during the whole walk.
        evaluator.TryRemoveVariable("Player.ShownHero.Craft");
        evaluator.SetVariable("Player.ShownHero.Craft", "R");
        var features = Enum.GetValues<FeatureUnlock>().Where(feature => content.GetFeatureUnlockProvider().Definitions.ContainsKey(feature)).ToList();
        HashSet<FeatureUnlock> open = [];
        HashSet<string> seen = [];
        var crowded = new List<string>();
        var progress = player.StoryProgressModel.DefaultDifficultyProgress;
        foreach (var mission in content.GetStoryProvider().GetMissionDefinitions())
        {
            (progress.CurrentChapterNumber, progress.CurrentMissionNumber, progress.ChapterIsCompleted) = (mission.ChapterNumber, mission.MissionNumber, false);
            Meet($"{mission.ChapterNumber}.{mission.MissionNumber}");
            // A final mission is looked at twice, before and after its chapter counts as
            // completed. The next round sets the flag back to false.
            if (mission.MissionType != nameof(StoryMissionType.Final)) continue;
            progress.ChapterIsCompleted = true;
            Meet($"{mission.ChapterNumber}. over");
        }
        Assert.Empty(crowded);
        // What is left over are tutorials whose rule held at no moment of the walk. They are
        // compared by TutorialId, so one rule that held is enough for its tutorial.
        Assert.Empty(rules.Select(rule => rule.TutorialId).Except(seen).Select(hint => $"{hint} never comes"));

        void Meet(string moment)
        {
            // Add answers true the first time only, so the filter also remembers what is open. A
            // feature that is still locked never gets as far as Add.
            var opened = features.Where(feature => player.AvailabilityResolver.IsFeatureUnlocked(feature) && open.Add(feature)).ToList();
            // The list must be made before seen grows. A lazy query would be asked again further
            // down and find nothing, since its hints would be in seen by then.
            var hints = rules.Where(rule => !seen.Contains(rule.TutorialId) && evaluator.Evaluate(rule.TriggerRequirements!) is true).ToList();
            foreach (var hint in hints) seen.Add(hint.TutorialId);
            output.WriteLine($"{moment,-8}{string.Join(", ", opened),-60}  {string.Join(", ", hints.Select(hint => $"{hint.TutorialId} ({hint.TagText})"))}");
            // Two hints that become due at the same moment with the same TagText make one line,
            // such as "2.4: A and B begin on X".
            crowded.AddRange(hints.GroupBy(hint => hint.TagText).Where(screen => screen.Count() > 1).Select(screen => $"{moment}: {string.Join(" and ", screen.Select(hint => hint.TutorialId))} begin on {screen.Key}"));
        }
    }

    /// <summary>Whoever has found the way alone needs no hand.</summary>
    [Theory]
    [InlineData("ClubRooms")]
    [InlineData("Laboratory")]
    [InlineData("Gate")]
    public void NobodyIsSentWhereTheyHaveBeen(string hint)
    {
        var content = ShippedContent.Load();
        var player = new PlayerSession(content: content).Player;
        player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 5;
        var (rule, evaluator) = (content.GetTutorialData().ContextualRuleDefinitions!.Single(rule => rule.Id == hint), new ClientExpressionEvaluator(player, content));
        Assert.Equal(true, evaluator.Evaluate(rule.TriggerRequirements!));
        // Club, portal and a won floor are set together, whichever hint is tested.
        player.ClubId = Guid.NewGuid();
        player.Portal = new() { Id = "Gate" };
        player.LabProgressModel.ActiveLabId = content.GetGameData().LabDefinitionProvider.AllVariants.First().Id;
        player.LabProgressModel.RecordVictoryOnActiveFloor();
        Assert.Equal(false, evaluator.Evaluate(rule.TriggerRequirements!));
    }

    /// <summary>After a fight that nobody could win at these levels, its page sends the player to the heroes to train.</summary>
    [Fact]
    public void WhoeverIsToldToTrainHearsOfStarsOnceThatIsDone()
    {
        var content = ShippedContent.Load();
        var session = new PlayerSession(content: content);
        var player = session.Player;
        player.StoryProgressModel.DefaultDifficultyProgress.CurrentMissionNumber = 8;
        var (rule, evaluator) = (content.GetTutorialData().ContextualRuleDefinitions!.Single(rule => rule.Id == "Promotion"), new ClientExpressionEvaluator(player, content));
        session.Run(new InitializeCurrentStoryMissionCommand(player.CurrentMission, player.StoryProgressModel, player));
        Assert.Equal(true, evaluator.Evaluate(rule.TriggerRequirements!));
        // The defeat must silence the hint, and the training below must bring it back, with the
        // mission number unchanged.
        session.Run(_ => player.CurrentMission.SetBattleResult(new(EndCondition.Defeat)));
        Assert.Equal(false, evaluator.Evaluate(rule.TriggerRequirements!));
        session.Run(new TrainHeroesCommand(player, 8));
        Assert.Equal(true, evaluator.Evaluate(rule.TriggerRequirements!));
    }
}
