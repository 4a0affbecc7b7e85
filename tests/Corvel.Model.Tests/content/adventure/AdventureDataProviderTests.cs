/*
 * Checks lookups over campaigns, maps, stages, events and puzzles, all against one document held
 * in the adventures field. The class is also its own IContentManager: the proxy test passes itself
 * in, and GetContent hands out that same provider while counting reads and failing on request.
 * This shows when the proxy loads and what it does after a failed load.
 */
namespace Corvel.Model.Tests.Content;

public sealed class AdventureDataProviderTests : IContentManager
{
    /// <summary>
    /// Lists appear both as JSON arrays and as text, and both forms must be read. The event windows
    /// of Early and Late overlap from 200 to 250, and Locked spans nearly everything but belongs to
    /// a campaign that is not unlocked.
    /// </summary>
    readonly AdventureDataProvider adventures = new(ContentReader.Read<AdventureDataContainer>("""
        {'CampaignDefinition': [
            {'Id': 'Woods', 'CampaignUnlocked': true, 'AdventureMapDefinitionId': 'WoodsMap', 'HiddenAreaSequenceIds': 'Nook,Lake'},
            {'Id': 'Moor', 'AdventureMapDefinitionId': 'MoorMap'}, {'Id': 'Soon', 'CampaignUnlocked': true, 'CampaignComingSoon': true}],
         'AdventureMapDefinition': [{'Id': 'WoodsMap', 'StageIds': '[\"B\", \"A\"]'}, {'Id': 'MoorMap', 'StageIds': []}],
         'AdventureStageDefinition': [{'Id': 'A', 'Nodes': [{'Id': 'a1'}]}, {'Id': 'B', 'Nodes': [{'Id': 'b1'}, {'Id': 'b2'}]}],
         'PowerGatedCampaignDefinition': [{'Id': 'gate', 'CampaignDefinitionId': 'Woods', 'CampaignIndex': 4}],
         'EventCampaignDefinition': [
            {'Id': 'Late', 'CampaignDefinitionId': 'Woods', 'StartDate': 200, 'EndDate': 300},
            {'Id': 'Early', 'CampaignDefinitionId': 'Woods', 'StartDate': 100, 'EndDate': 250},
            {'Id': 'Locked', 'CampaignDefinitionId': 'Moor', 'StartDate': 1, 'EndDate': 900}],
         'AdventureDynamicDifficultyDefinition': [{'Id': 'one'}, {'Id': 'two'}],
         'AdventureHiddenAreaSequenceDefinition': [{'Id': 'Nook', 'SequenceStarter': 'QuestCompleted', 'SequenceStarterData': 'Bats'}],
         'AdventurePuzzleDefinition': [
            {'Id': 'P1', 'TriggersInTargetStatesConditions': [{'Id': 'c', 'TargetStates': '1, 0'}, {'Id': 'c'}]},
            {'Id': 'P2', 'TriggersInTargetStatesConditions': '[{\"Id\": \"c\"}, {\"Id\": \"d\"}]'}]}
        """));

    /// <summary>
    /// Counts attempts, including those that fail.
    /// </summary>
    int reads;
    bool isLost;

    /// <summary>
    /// A window includes its start and excludes its end. At 99 Locked is running but ignored, so
    /// Early is merely next; at 249 both windows are open and the earlier start wins; at 250 Early
    /// has ended and Late takes over; at 300 nothing is left.
    /// </summary>
    [Theory]
    [InlineData(99, null, "Early")]
    [InlineData(100, "Early", "Early")]
    [InlineData(249, "Early", "Early")]
    [InlineData(250, "Late", "Late")]
    [InlineData(300, null, null)]
    public void EventCampaignsTakeTurns(long time, string? ongoing, string? ongoingOrNext)
    {
        Assert.Equal(ongoing is not null, adventures.HasOngoingEventCampaignDefinition(time));
        if (ongoing is not null) Assert.Equal(ongoing, adventures.GetOngoingEventCampaignDefinition(time).Id);
        if (ongoingOrNext is not null)
            Assert.Equal(ongoingOrNext, adventures.GetOngoingOrNextEventCampaignDefinition(time).Id);
        else
            Assert.Equal("No unlocked event campaigns found for " + time,
                Assert.Throws<InvalidOperationException>(() => adventures.GetOngoingOrNextEventCampaignDefinition(time)).Message);
    }

    [Fact]
    public void ACampaignPlaysTheStagesOfItsMapInOrder()
    {
        // The order comes from the map's StageIds, B before A, and not from the order in which the
        // stages are defined.
        Assert.Equal(["B", "A"], adventures.GetAdventureStages("Woods").Select(stage => stage.Id));
        Assert.Equal(["b1", "b2", "a1"], adventures.GetNodeDefinitionsFromCampaign("Woods").Select(node => node.Id));
        // Moor's map has no stages: asking for nodes gives an empty result, while asking for the
        // stages themselves throws.
        Assert.Empty(adventures.GetNodeDefinitionsFromCampaign("Moor"));
        Assert.Equal("Can't find any stages for campaignDefinitionId: Moor.",
            Assert.Throws<InvalidOperationException>(() => adventures.GetAdventureStages("Moor")).Message);
    }

    [Fact]
    public void RecordsAreFoundByWhatTheyBelongTo()
    {
        Assert.Equal(4, adventures.GetPowerGatedCampaignIndex("Woods"));
        // The key is the id of the campaign, so the record's own id finds nothing.
        Assert.Throws<InvalidOperationException>(() => adventures.GetPowerGatedCampaignDefinition("gate"));
        Assert.Equal("Nook", adventures.GetQuestCompletedHiddenAreaSequenceDefinition("Bats").Id);
        // Lake has no sequence record of its own; being named in the campaign's list is enough.
        Assert.True(adventures.DoesCampaignHaveHiddenAreaSequence("Lake", "Woods"));
        // Difficulties are counted from 1, so 2 is the second record.
        Assert.Equal("two", adventures.GetDynamicDifficultyDefinition(2).Id);
        Assert.Equal([1, 0], adventures.GetPuzzleDefinition("P1").TriggersInTargetStatesConditions![0].TargetStates);
    }

    /// <summary>
    /// The id c occurs three times, twice in P1 and once in P2, but is counted as one duplicate id.
    /// This also shows that ids must be unique across puzzles, not just within one.
    /// </summary>
    [Fact]
    public void ConditionsOfPuzzlesNeedIdsOfTheirOwn() => Assert.Equal(
        "The ids of puzzle-conditions nested in AdventurePuzzleDefinitions should all be unique. Found 1 duplicate ids: c.",
        Assert.Throws<ArgumentException>(adventures.ThrowIfInvalid).Message);

    /// <summary>
    /// Moor leaves out CampaignUnlocked, which reads as false. Soon is unlocked, yet the
    /// coming-soon flag alone keeps it closed.
    /// </summary>
    [Theory]
    [InlineData("Moor", "Campaign Moor is not accessible. It is locked.")]
    [InlineData("Soon", "Campaign Soon is not accessible. It is coming-soon.")]
    public void ClosedCampaignsSayWhy(string id, string message) => Assert.Equal(
        message, Assert.Throws<InvalidOperationException>(adventures.GetCampaignDefinition(id)!.AssertCampaignIsAccessible).Message);

    [Fact]
    public void AdventuresAreReadOnceAndOnlyWhenAsked()
    {
        // Creating the proxy reads nothing. The first access fails and is not remembered, so the
        // next one tries again; later calls reuse that result. The total of 2 is thus one failed
        // and one successful read.
        var late = AdventureDataProviderProxy.Create(this);
        Assert.Equal(0, reads);
        isLost = true;
        Assert.Throws<IOException>(() => late.CampaignDefinitions);
        isLost = false;
        Assert.Equal(3, late.CampaignDefinitions.Count);
        Assert.False(late.TryGetStageEffectsDefinition("Nowhere", out _));
        Assert.Throws<ArgumentNullException>(() => late.DoesQuestCompletedHiddenAreaSequenceExist(null!));
        Assert.Equal(2, reads);
    }

    T? IContentManager.GetContent<T>(string path) where T : default
    {
        reads++;
        if (isLost) throw new IOException();
        // The path is ignored, and the cast through object fails if a caller asks for a type that
        // the provider does not have.
        return (T)(object)adventures;
    }

    bool IContentManager.ReleaseContent(string path) => false;

    IContentRefResolver? IContentManager.ContentRefResolver => null;
}
