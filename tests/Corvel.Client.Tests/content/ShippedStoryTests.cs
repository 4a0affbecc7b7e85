/*
 * Plays the whole story on each difficulty with the game's own commands, and checks that a new
 * player's first claim from the basic generator brings coins. The diary commands run once, before
 * the first difficulty is chosen. After that, the loop moves on from a completed chapter where
 * needed and lets Win carry one mission from its start to the saved progress.
 */
namespace Corvel.Client.Tests.Content;

public sealed class ShippedStoryTests
{
    readonly PlayerSession session = new(content: ShippedContent.Load());

    PlayerModel Player => session.Player;

    StoryProgressModel Story => Player.StoryProgressModel;

    /// <summary>Wins every mission there is, through all chapters and then through every diary set.</summary>
    [Fact]
    public void TheWholeStoryCanBePlayedOnEveryDifficulty()
    {
        session.Run(new ProcessDiaryReleaseDatesCommand());
        session.Run(new RegisterDiaryModelSideDependenciesCommand(Player, Player.AvailabilityResolver));
        session.Run(new InitializeDiaryProgressCommand(Story, Player));
        var content = session.Content.GetStoryProvider();
        // The copy keeps the loop independent of the dictionary, whose progress the commands work
        // on meanwhile.
        var difficulties = Story.ProgressByDifficulty.Keys.ToList();

        foreach (var difficulty in difficulties)
        {
            session.Run(new SetStoryDifficultyCommand(Player, difficulty));
            var won = 0;
            // The model's progress decides when to stop; the count afterwards shows that no
            // mission was skipped or played twice over.
            while (!Story.AreAllChaptersCompleted(content, Player.GetRequiredSingleton<IDiaryAvailabilityResolver>()))
            {
                // A completed chapter must be left before the next mission can start. The default
                // difficulty moves on by chapters, the others by diary sets.
                if (Story.SelectedDifficultyProgress.ChapterIsCompleted)
                    session.Run(difficulty == StoryProgressModel.DefaultDifficultyId
                        ? new UpdateStoryChapterProgressCommand(Story, Player.MainInventory, Player)
                        : new UpdateDiarySetChapterProgressCommand(Story, Player, difficulty));
                Win();
                won++;
            }
            Assert.Equal(content.GetMissionDefinitions().Count, won);
        }
    }

    [Fact]
    public void TheFirstGeneratorPaysFromTheFirstMinute()
    {
        var name = session.Content.GetConfigProvider().GetBasicGeneratorName();
        var coins = session.Inventory.GetAmountWithDefinitionId(nameof(CurrencyType.Coins));
        session.Run(new ClaimResourceGeneratorRewardsCommand(Player, name, Player.EventRuleBrokerModel));
        Assert.True(session.Inventory.GetAmountWithDefinitionId(nameof(CurrencyType.Coins)) > coins);
    }

    /// <summary>
    /// The order matters: the mission is set up before it gets a result, and its rewards are
    /// claimed before the story moves past it.
    /// </summary>
    void Win()
    {
        session.Run(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, Story, Player));
        session.Run(_ => Player.CurrentMission.SetBattleResult(new EndResult(EndCondition.Victory)));
        session.Run(new ClaimCurrentMissionRewardsCommand(Player.CurrentMission, Player.MainInventory));
        session.Run(new UpdateStoryMissionProgressCommand(Story, Player.CurrentMission, Player, Player.AvailabilityResolver));
    }
}
