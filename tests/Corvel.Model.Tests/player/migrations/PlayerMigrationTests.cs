/*
 * Runs old JSON saves through the model migrations and compares the outcome with the JSON expected
 * at version 23.0.0. Each test hands its text and a starting version to Migrate, which packs it
 * into an envelope, lets the migration service rewrite that envelope and unpacks the result.
 * AssertJson then compares formatted text. The starting version matters, since it decides which
 * changes a save still has to go through.
 */
namespace Corvel.Model.Tests.Player;

using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using JsonSerializer = Orlend.Sdk.Serializers.JsonSerializer;

public sealed class PlayerMigrationTests
{
    static readonly JsonSerializer s_serializer = new();

    [Fact]
    public void ASaveFromTheFirstDaysKeepsAllButWhatItsVersionsGotWrong()
    {
        // The save holds one example of each thing that is changed next to one that must survive:
        // a shard stack above 1500 beside a large Gold stack, claimed beside unclaimed missed
        // rewards, and team references that resolve (5) beside one that does not (99).
        var migrated = Migrate<PlayerModel>("0.0.0", """
            {
              "RefId": 1, "RunningRefId": 20, "TermsAndConditionsId": "2021-03-04T05:06:07",
              "MainInventory": { "RefId": 2, "Entries": [
                { "Amount": 1501, "Details": { "ItemType": 5, "DefinitionId": "GreatShard", "RefId": 3 } },
                { "Amount": 9999, "Details": { "ItemType": 1, "DefinitionId": "Gold", "RefId": 4 } },
                { "Amount": 1, "Details": { "ItemType": 2, "DefinitionId": "Marta", "Level": 7, "Rarity": 1, "IsGamingTableLevelActive": true, "RefId": 5 } },
                { "Amount": 1, "Details": { "ItemType": 2, "DefinitionId": "Agnes", "Level": 9, "Rarity": 1, "RefId": 6 } }] },
              "Inbox": { "InboxItems": [
                { "Id": "Battlepass.TaskPass1.MissedRewards.1" }, { "Id": "Battlepass.TaskPass1.MissedRewards.2", "IsClaimed": false },
                { "Id": "Battlepass.TaskPass1.MissedRewards.3", "IsClaimed": true }, { "Id": "Hello" }] },
              "AdventureModel": { "RefId": 7 },
              "BrenmoorHeroModel": { "LevelUpTrack": 1 },
              "GamingTable": { "Slots": [{ "Item": { "RefId": 5 }, "RefId": 8 }] },
              "TeamSelection": { "BattleTeams": {
                "Story": { "TeamSelection": [{ "RefId": 99 }] },
                "A-ECampaign01": { "TeamSelection": [{ "RefId": 5 }] },
                "B-ECampaign01": { "TeamSelection": [{ "RefId": 5 }, { "RefId": 99 }, {}] } } },
              "StoryProgressModel": { "CurrentChapterNumber": 4, "ChapterIsCompleted": true }
            }
            """);

        // Shards are cut from 1501 to 1500 and Gold is left alone. Missed rewards stay only if
        // claimed; a missing IsClaimed counts as unclaimed. The gaming table slot survives without
        // its item, and Marta loses the matching flag. Roster level 9 is the higher of the heroes'
        // 7 and 9. In team B the dangling 99 goes while the empty place stays, yet Story keeps its
        // 99. Chapter 4 is copied into the default difficulty, with mission 1 filled in.
        AssertJson("""
            {
              "RefId": 1, "RunningRefId": 20, "TermsAndConditionsId": "2021-03-04T05:06:07",
              "MainInventory": { "RefId": 2, "Entries": [
                { "Amount": 1500, "Details": { "ItemType": 5, "DefinitionId": "GreatShard", "RefId": 3 } },
                { "Amount": 9999, "Details": { "ItemType": 1, "DefinitionId": "Gold", "RefId": 4 } },
                { "Amount": 1, "Details": { "ItemType": 2, "DefinitionId": "Marta", "Level": 7, "Rarity": 1, "RefId": 5 } },
                { "Amount": 1, "Details": { "ItemType": 2, "DefinitionId": "Agnes", "Level": 9, "Rarity": 1, "RefId": 6 } }] },
              "Inbox": { "InboxItems": [{ "Id": "Battlepass.TaskPass1.MissedRewards.3", "IsClaimed": true }, { "Id": "Hello" }] },
              "BrenmoorHeroModel": { "LevelUpTrack": 1, "CurrentRosterLevel": 9 },
              "GamingTable": { "Slots": [{ "RefId": 8 }] },
              "TeamSelection": { "BattleTeams": {
                "Story": { "TeamSelection": [{ "RefId": 99 }] },
                "B-ECampaign01": { "TeamSelection": [{ "RefId": 5 }, {}] } } },
              "StoryProgressModel": { "CurrentChapterNumber": 4, "ChapterIsCompleted": true,
                "_progressByDifficulty": { "DefaultStoryDifficulty": {
                  "CurrentChapterNumber": 4, "CurrentMissionNumber": 1, "ChapterIsCompleted": true } } }
            }
            """, migrated);
    }

    /// <summary>
    /// The outcome is the same 30 rewards whether the claims are empty, null, hold one of these
    /// rewards already, or belong to another pass.
    /// </summary>
    [Theory]
    [InlineData("{}", 30)]
    [InlineData("""{ "TaskPass1": ["TaskPass1Milestone3.Reward.Free"] }""", 30)]
    [InlineData("""{ "Other": ["A"] }""", 30)]
    [InlineData("null", 30)]
    public void TheFaultyTaskPassCountsAsClaimed(string claimed, int expected)
    {
        var migrated = Migrate<PlayerModel>("0.0.0", $$"""
            { "BattlepassModel": { "_resetTimeStamps": { "TaskPass1": 5 }, "_claimedMilestoneRewards": {{claimed}} } }
            """);

        var rewards = migrated.SelectTokens("BattlepassModel._claimedMilestoneRewards.TaskPass1[*]").Select(reward => (string?)reward).ToList();
        // Comparing the distinct count and then the full count rules out duplicates: the
        // Milestone3 reward claimed beforehand must not be listed twice.
        Assert.Equal(expected, rewards.Distinct().Count());
        Assert.Equal(expected, rewards.Count);
        Assert.Contains("TaskPass1Milestone15.Reward.Premium", rewards);
    }

    /// <summary>
    /// Each argument is an unfinished piece of JSON that opens the AdventureModel object; the
    /// template goes on with CampaignDetails and closes it. The second case leaves out the progress
    /// and the ally inventories, which the migration has to tolerate.
    /// </summary>
    [Theory]
    [InlineData("""{ "CampaignProgress": { "A": 1, "B": 2 }, "_allyInventories": { "B": 3 }, """, """{ "CampaignProgress": { "A": 1 }, "_allyInventories": {}, """)]
    [InlineData("{", "{")]
    public void OnlyCampaignsThatWereBegunGoOn(string parts, string expectedParts)
    {
        var migrated = Migrate<PlayerModel>("2.0.0", $$$"""
            { "AdventureModel": {{{parts}}}
              "CampaignDetails": {
                "A": { "CampaignDefinitionId": "A", "CampaignDetails": { "Started": true, "_scheduledUnlocks": [1] } },
                "B": { "CampaignDefinitionId": "B", "CampaignDetails": {} } } } }
            """);

        // B never started, so it disappears from the details, the progress and the ally
        // inventories alike. A stays, but its scheduled unlock [1] is emptied and an empty list
        // for areas is added beside it.
        AssertJson($$$"""
            { "AdventureModel": {{{expectedParts}}}
              "CampaignDetails": {
                "A": { "CampaignDefinitionId": "A", "CampaignDetails": { "Started": true, "_scheduledUnlocks": [], "_areaScheduledUnlocks": [] } } },
              "SupportStorage": {} } }
            """, migrated);
    }

    /// <summary>
    /// Migration steps must cope with absent sections and must not create them. The version in the
    /// envelope still moves on, because Migrate checks it even when the JSON stays the same.
    /// </summary>
    [Theory]
    [InlineData("0.0.0")]
    [InlineData("2.0.0")]
    [InlineData("22.0.0")]
    public void ASaveThatLacksEverythingStaysAsItIs(string version) =>
        AssertJson("{}", Migrate<PlayerModel>(version, "{}"));

    /// <summary>
    /// With no entries there is no highest level to take, so CurrentRosterLevel is left out instead
    /// of being written as zero.
    /// </summary>
    [Fact]
    public void ARosterWithoutHeroesGivesNoRosterLevel() => AssertJson(
        """{ "BrenmoorHeroModel": { "LevelUpTrack": 1 }, "MainInventory": { "Entries": [] } }""",
        Migrate<PlayerModel>("3.0.0", """{ "BrenmoorHeroModel": { "LevelUpTrack": 1 }, "MainInventory": { "Entries": [] } }"""));

    /// <summary>
    /// Node N1 and step S1 exist in both stages, and the two differ only in NodeStepType. The claim
    /// is given to Hall, whose step has type 5, although Yard comes first. The claim for S2 matches
    /// no step and is dropped.
    /// </summary>
    [Fact]
    public void ClaimedRewardsOfACampaignLearnTheirStage()
    {
        var migrated = Migrate<CampaignProgressModel>("0.0.0", """
            {
              "Stages": [
                { "Id": "Yard", "MapModel": { "_nodeGraph": [{ "Id": "N1", "NodeSteps": { "_steps": [{ "Definition": { "Id": "S1", "NodeStepType": 1 } }] } }] } },
                { "Id": "Hall", "MapModel": { "_nodeGraph": [{ "Id": "N1", "NodeSteps": { "_steps": [{ "Definition": { "Id": "S1", "NodeStepType": 5 } }] } }] } }],
              "RewardsModel": { "_claimedStepRewards": [{ "NodeId": "N1", "StepId": "S1" }, { "NodeId": "N1", "StepId": "S2" }] }
            }
            """);

        AssertJson("""[{ "NodeId": "N1", "StepId": "S1", "StageId": "Hall" }]""", migrated["RewardsModel"]!["_claimedStepRewards"]);
        AssertJson("""{ "EnemyLevelOffset": 0, "EnemyRarityOffset": 0 }""", migrated["EnemyDifficultyOffset"]);
    }

    /// <summary>
    /// T selects the model whose migrations run. The envelope is changed in place, so version and
    /// payload are read back from the same object. The starting version must be one that still
    /// needs migrating, since MigrateIfNeeded has to return true.
    /// </summary>
    static JObject Migrate<T>(string version, string json) where T : IModel
    {
        var envelope = new ModelEnvelope
        {
            ModelType = typeof(T),
            ModelVersion = version,
            Payload = s_serializer.Pack(typeof(T), Encoding.UTF8.GetBytes(json)),
        };
        Assert.True(new ModelMigrationService(new ModelMigrationContext(s_serializer, new FakeLog())).WithModel<T>().MigrateIfNeeded(envelope));
        // The same final version is expected for both model types used here, so a migration that
        // raises it has to be reflected in this line.
        Assert.Equal("23.0.0", envelope.ModelVersion);
        return (JObject)Parse(Encoding.UTF8.GetString(s_serializer.ExtractPayload(envelope.Payload)));
    }

    /// <summary>
    /// Both sides are compared as formatted text. Whitespace in the expected JSON is irrelevant,
    /// but the order of properties counts. A missing token gives null and fails the comparison.
    /// </summary>
    static void AssertJson(string expected, JToken? actual) => Assert.Equal(Parse(expected).ToString(), actual?.ToString());

    static JToken Parse(string json)
    {
        // Json.NET turns date-like strings into date values by default. Switching that off keeps
        // TermsAndConditionsId as the plain text it was, so a change to it would show.
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        return JToken.Load(reader);
    }
}
