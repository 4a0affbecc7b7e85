/*
 * Reads small game data documents and checks the lookups, groupings and validation built on them.
 * A document may consist of several JSON objects in a row, and the reader combines them into one
 * container. The later tests build on such containers: currencies by tag, achievements by
 * category, bulletin board limits, and lab floors that open one after the other.
 */
namespace Corvel.Model.Tests.Content;

public sealed class GameDataTests
{
    /// <summary>
    /// The second object names CurrencyDefinition again, so its list replaces the first one whole
    /// instead of being joined to it. Badges appear just in the first object and survive. The list
    /// inside the unknown 'Notes' has to be skipped and not taken for the real one.
    /// </summary>
    [Fact]
    public void AListInALaterPartReplacesTheEarlierOne()
    {
        var gameData = ContentReader.Read<GameDataContainer>("""
            {'CurrencyDefinition': [{'Id': 'Coins'}, {'Id': 'Dust'}], 'Notes': [{'CurrencyDefinition': 1}], 'ClubBadgeDefinition': [{'Id': '1'}]}
            {'CurrencyDefinition': [{'Id': 'Diamonds'}], 'ScrapExchangeDefinition': null}
            """);

        Assert.Equal(["Diamonds"], gameData.CurrencyDefinitions.Select(currency => currency.Id));
        Assert.Single(gameData.BadgeDefinitions);
        // Both an explicit null and a missing list read as empty, whereas the chest rewards below
        // come back as null when absent.
        Assert.Empty(gameData.ScrapExchangeDefinitions);
        Assert.Empty(gameData.LootDropDefinitions);
        Assert.Null(gameData.GetAllCyclicTaskChestRewardDefinitions());
    }

    [Fact]
    public void ACurrencyFliesWithItsIconAndReadsItsRulesFromAText()
    {
        // TagValidityRules is a JSON object written inside a JSON string, hence the escaped
        // quotes.
        var gameData = ContentReader.Read<GameDataContainer>("""
            {'CurrencyDefinition': [{'Id': 'Coins', 'CurrencyIconDefinition': 'Coin', 'Tags': 'Mill, Fair', 'TagValidityRules': '{\"Fair\": \"true\"}'}]}
            """);
        var coins = gameData.GetCurrencyDefinitionWithId("Coins");

        // No flying effect is given, so the icon takes its place and isSprite tells the caller to
        // treat the path as a sprite.
        Assert.Equal("Coin", coins.GetFlyingEffectPath(out var isSprite));
        Assert.True(isSprite);
        Assert.Equal("true", coins.TagValidityRules["Fair"]);
        Assert.Equal(["Coins"], gameData.GetCurrencyDefinitionIdsWithTag("Fair"));
    }

    /// <summary>
    /// Stages are grouped by category and sorted by index, whatever their order in the document. A0
    /// and B0 leave out the index, which counts as 0, so A0 comes before A1 and A2.
    /// </summary>
    [Fact]
    public void AchievementsGatherTheirStages()
    {
        var achievements = ContentReader.Read<GameDataContainer>("""
            {'AchievementTaskStageDefinition': [
                {'Id': 'A2', 'AchievementCategory': 'A', 'AchievementStageIndex': 2}, {'Id': 'B0', 'AchievementCategory': 'B'},
                {'Id': 'A0', 'AchievementCategory': 'A'}, {'Id': 'A1', 'AchievementCategory': 'A', 'AchievementStageIndex': 1}]}
            """).GetAllAchievementTaskDefinitions();

        Assert.Equal(["A: A0 A1 A2", "B: B0"], achievements.Select(achievement =>
            $"{achievement.Id}: {string.Join(' ', achievement.StageDefinitions.Select(stage => stage.Id))}"));
    }

    [Fact]
    public void TheBulletinBoardKnowsItsLimits()
    {
        var gameData = ContentReader.Read<GameDataContainer>("""
            {'BulletinBoardSlotDefinition': [{'Id': '1', 'BoardLevel': 1, 'Slot': 3, 'LevelWeight1': 5, 'LevelWeight3': 1}, {'Id': '2', 'BoardLevel': 2}],
             'BulletinBoardRequirementDefinition': [{'Id': '1', 'QuestLevel': 3, 'Note': [1], 'RarityRequirement': ['Rad', 'Great'], 'CharacterCount': 2}]}
            """);

        // A board level without slots gives 0 and no error.
        Assert.Equal((3, 0), (gameData.GetMaxBulletinBoardSlot(1), gameData.GetMaxBulletinBoardSlot(0)));
        Assert.Equal(Rarity.Rad, gameData.GetHighestRarityRequirementForBulletinBoard(1));
        // Board level 2 has a slot record but no level weights, so no quest level can be found for
        // it, and this is an error.
        Assert.Equal("Couldn't find a valid highest quest-level for bulletin-board of level 2.",
            Assert.Throws<InvalidOperationException>(() => gameData.GetHighestQuestLevelOfBulletinBoard(2)).Message);
    }

    /// <summary>
    /// No row sets TaskType, so the first four also show that the common checks report before the
    /// one for event tasks. The last row is valid in all the other values and therefore reaches
    /// that check.
    /// </summary>
    [Theory]
    [InlineData("", GameEvent.LevelUp, "r", 1, "CyclicTaskDefinition Id")]
    [InlineData("T", (GameEvent)18, "r", 1, "CyclicTaskDefinition RuleEvent")]
    [InlineData("T", GameEvent.LevelUp, "", 1, "CyclicTaskDefinition RewardString")]
    [InlineData("T", GameEvent.LevelUp, "r", 0, "Parameter CyclicTaskDefinition RequiredProgress can't be zero")]
    [InlineData("T", GameEvent.TutorialCompleted, "r", 1, "TaskType needs to be EventTask for Event task T")]
    public void AFaultyTaskIsRefused(string id, GameEvent ruleEvent, string reward, int progress, string fault)
    {
        var task = new EventTaskDefinition
        {
            Id = id, RuleEvent = ruleEvent, RewardString = reward, RequiredProgress = progress, TaskPoolId = "P",
        };
        Assert.Contains(fault, Assert.ThrowsAny<ArgumentException>(task.ThrowIfInvalid).Message);
    }

    /// <summary>
    /// Only the third floor has a start date of 100. Until it opens, floors 4 and 5 stay closed
    /// too, although their own start is 0.
    /// </summary>
    [Fact]
    public void AClosedFloorClosesTheLabAboveIt()
    {
        var lab = Lab("1 2 3 4 5", startOfThird: 100).LabDefinitionProvider.GetLab("Cold");
        var player = new FakeAvailability();

        // The results are zero-based indexes: 1 stands for floor 2 and 4 for floor 5. A floor is
        // still closed at its exact start and opens one unit later.
        Assert.Equal((1, 4), (lab.MaxAvailableFloorIndex(player, 100), lab.MaxAvailableFloorIndex(player, 101)));
        // GetFloor takes the floor number, which counts from 1, and not the index used above.
        Assert.Equal("2", lab.GetFloor(2, player, 100).Id);
        Assert.Equal("Floor number 4 is not defined or available for lab variant Cold",
            Assert.Throws<ArgumentException>(() => lab.GetFloor(4, player, 100)).Message);
    }

    /// <summary>
    /// Numbers have to run 1, 2, 3 and so on, so a gap and a repeated number break the same rule.
    /// </summary>
    [Theory]
    [InlineData("1 2 4", "Expected floor number is 3, actual 4 for floor with id 4")]
    [InlineData("1 1", "Expected floor number is 2, actual 1 for floor with id 1")]
    public void FloorsCountWithoutGaps(string floors, string fault) =>
        Assert.Contains(fault, Assert.Throws<InvalidOperationException>(() => Lab(floors).LabDefinitionProvider).Message);

    /// <summary>
    /// Builds one lab whose floors use the same text as Id and number. The start date goes to floor
    /// 3 and the rest get 0.
    /// </summary>
    static GameDataContainer Lab(string floors, long startOfThird = 0)
    {
        var records = floors.Split(' ').Select(floor =>
            $"{{'Id': '{floor}', 'LabVariantId': 'Cold', 'FloorNumber': {floor}, 'StartDate': {(floor == "3" ? startOfThird : 0)}}}");
        return ContentReader.Read<GameDataContainer>(
            $"{{'LabVariantDefinition': [{{'Id': 'Cold'}}], 'LabFloorDefinition': [{string.Join(", ", records)}]}}");
    }
}
