namespace Corvel.Model.Tests.Player;

public sealed class PlayerRulesTests
{
    readonly PlayerSession session = new();

    PlayerModel Player => session.Player;

    [Theory]
    [InlineData("ResourceGenerator.Level == 1")]
    [InlineData("Player.ChapterProgress == 1 && Player.MissionProgress == 1 && !Player.ChapterIsCompleted")]
    [InlineData("Player.ChapterProgress(\"DefaultStoryDifficulty\") == 1 && Player.HighestDiary.Id == \"DefaultStoryDifficulty\"")]
    [InlineData("Player.HoursSinceStarted > 0")]
    [InlineData("Player.Portal.CharactersAlive == -1 && Player.Portal.StageNumber == -1")]
    [InlineData("Player.CharactersAtOrAboveLevel(1) == 2 && Player.CharactersAtOrAboveLevel(2) == 0")]
    [InlineData("Player.LabProgress(\"Cellar\") == 1")]
    [InlineData("Player.IsFeatureUnlocked(\"GachaPity\") && !Player.IsFeatureUnlocked(\"Lab\")")]
    [InlineData("Player.CurrentMission.GameplayMode == GameplayMode.Unknown")]
    [InlineData("Inventory.Gold == 100 && Inventory.AmountOfItemsWithId(\"Marta\") == 1")]
    [InlineData("Player.PurchaseHistory.TotalSpend == 0 && !Player.IsOnBrenmoorHeroTrack")]
    [InlineData("!Tutorial.HasCompleted(\"First\")")]
    public void RulesCanAskAboutANewPlayer(string rule) => Assert.True(Player.EvaluateExpression(rule));

    [Fact]
    public void RulesFollowWhatThePlayerDoes()
    {
        Assert.ThrowsAny<Exception>(() => Player.EvaluateExpression("Inventory.Gem > 2"));

        session.Give("Gem", 3);
        session.Send(new SetTutorialCheckpointCommand(session.Inventory, "First", "Completed"));

        Assert.True(Player.EvaluateExpression("Inventory.Gem > 2 && Tutorial.HasCompleted(\"First\")"));
    }

    [Fact]
    public void AFeatureOpensWhenItIsOnAndItsRuleHolds()
    {
        Assert.False(Player.IsFeatureUnlocked(FeatureUnlock.Adventure));
        session.Give("Gold", 901);

        Assert.True(Player.IsFeatureUnlocked("Adventure"));
        Assert.False(Player.IsFeatureUnlocked(FeatureUnlock.Lab));
        Assert.All(["Lab,Adventure", "+6", " 39", "", "99999"], text => Assert.Equal(
            $"Couldn't parse FeatureUnlock, value {text} was not a valid enumeration.",
            Assert.Throws<InvalidOperationException>(() => Player.IsFeatureUnlocked(text)).Message));
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("Nowhere", true)]
    [InlineData("GachaPity", true)]
    [InlineData("Lab", false)]
    public void ATaskIsOpenWhenTheFeatureBehindItIs(string requirement, bool isUnlocked) => Assert.Equal(
        isUnlocked, Player.IsTaskUnlocked(Stub.Of<ITaskModel>(("GetDeepLinkFeatureUnlockRequirement", requirement))));

    [Theory]
    [InlineData(1000, false)]
    [InlineData(1001, true)]
    [InlineData(1999, true)]
    [InlineData(2000, false)]
    public void TheMomentsOfStartAndEndLieOutside(long time, bool isAvailable) => Assert.Equal(
        isAvailable, Player.AvailabilityResolver.IsDefinitionAvailable(new GachaPoolDefinition { StartDate = 1000, EndDate = 2000 }, time));

    /// <summary>A hero of level 71 is shown as one of 12 there.</summary>
    [Theory]
    [InlineData(GameplayMode.Story, 72, 13)]
    [InlineData(GameplayMode.Portal, 80, 21)]
    [InlineData(GameplayMode.Adventure, 60, 1)]
    [InlineData(GameplayMode.Lab, 24, 1)]
    public void OnTheHeroTrackFoesCountAsHeroesDo(GameplayMode mode, int level, int expected)
    {
        Assert.Equal(level, Player.GetAdjustedEnemyLevel(level, mode));

        Player.BrenmoorHeroModel = new() { LevelUpTrack = LevelUpTrack.BrenmoorHero, MinLevel = 60, CurrentRosterLevel = 71 };

        Assert.Equal(expected, Player.GetAdjustedEnemyLevel(level, mode));
    }

    [Fact]
    public void TheRostersLevelIsThatOfItsBest()
    {
        foreach (var level in new[] { 10, 8, 8, 3, 2 })
        {
            var hero = session.Give("Marta");
            session.Run(context => hero.SetLevel(level, context.ContentManager.GetCharacterUpgradeProvider()));
        }
        Assert.Equal(6.2, Player.GetAverageHeroLevel(session.Content.GetConfigProvider()));
        Assert.Equal(Rarity.Good, Player.GetAverageHeroRarity(session.Content.GetConfigProvider()));
    }

    [Fact]
    public void AMemberOfAClubStaysInIt()
    {
        var (first, second) = (Guid.NewGuid(), Guid.NewGuid());
        Player.OnGroupJoined(first);
        Player.OnGroupJoined(second);
        Assert.Equal(first, Player.ClubId);
    }

    [Fact]
    public void APlayerIsMadeReadyOncePerLoad() =>
        Assert.Contains("has already been initialized", Assert.Throws<Brox.Sdk.SdkException>(
            () => session.Run(new InitializePlayerCommand(Player))).ToString());
}
