/*
 * Checks what a PortalProvider makes of raw portal content: which portal is open at a time, which
 * difficulty and reward apply, and how texts inside the definitions are split into typed values.
 * One provider is built from a small document and queried by most tests. The last test builds its
 * own, because there the constructor has to fail.
 */
namespace Corvel.Model.Tests.Content;

public sealed class PortalProviderTests
{
    const string Relic = "'Id': 'Bell', 'Name': 'Bell', 'Tier': 'Good', 'ArtAssetId': 'a', 'TargetValue': 'Attack', "
        + "'RelicNameLocalizationId': 'n', 'RelicDescriptionLocalizationId': 'd', 'ApplyAtSteps': 'gemattack, WaveStart'";

    /// <summary>
    /// The stage's Data is itself JSON inside a string, hence the escaped quotes. The blank between
    /// its closing braces is needed: two in a row would clash with the $$ interpolation. Stage S2
    /// is named by a portal but defined nowhere, and the provider is built all the same.
    /// </summary>
    readonly PortalProvider portals = new(ContentReader.Read<PortalContainer>($$"""
        {'PortalDefinition': [{'Id': 'Cellar', 'Stages': 'S1,,S2'}, {'Id': 'Attic', 'Stages': 'S1'}],
         'StageDefinition': [{'Id': 'S1', 'Data': '[{\"Id\": \"3.1\", \"NodeType\": \"AddCharacter\", \"Settings\": {\"LevelRange\": [9, 4]} }]'}],
         'RelicDefinition': [{ {{Relic}}, 'Reactive2AbilityName': 'Ring', 'Tags': 'a, b' }],
         'PortalScheduleDefinition': [
            {'Id': '1', 'PortalId': 'Cellar', 'StartDate': 10, 'EndDate': 20}, {'Id': '2', 'PortalId': 'Attic', 'StartDate': 20, 'EndDate': 30}],
         'PortalDynamicDifficultyDefinition': [{'Id': 'b', 'AverageHeroLevel': 2}, {'Id': 'a', 'AverageHeroLevel': 1}],
         'PortalDynamicRewardDefinition': [
            {'Id': '2C', 'PortalStage': 2, 'StageNodeType': 'Chest'}, {'Id': '1N', 'PortalStage': 1}, {'Id': '1B', 'PortalStage': 1, 'StageNodeType': 'Boss'}]}
        """));

    /// <summary>
    /// Both ends of a schedule entry are inclusive, so Cellar is open from 10 to 20 and Attic from
    /// 20 to 30.
    /// </summary>
    [Theory]
    [InlineData(9, null)]
    [InlineData(10, "Cellar")]
    [InlineData(20, "Cellar")] // the first of two that are open
    [InlineData(30, "Attic")]
    [InlineData(31, null)]
    public void TheSchedulePicksThePortal(long time, string? portal) => Assert.Equal(portal, portals.FindDefinition(time)?.Id);

    [Fact]
    public void DifficultyAndRewardsFollowLevelAndStage()
    {
        Assert.Equal("b", portals.GetDynamicDifficultyDefinition(2).Id);
        // The lowest level defined is 1, so level 0 has no entry to use and throws.
        Assert.ThrowsAny<Exception>(() => portals.GetDynamicDifficultyDefinition(0));
        Assert.Equal("1B", portals.GetDynamicRewardDefinition(1, PortalBattleType.Boss).Id);
        // Rewards are ordered by stage, although the document lists 2C first.
        Assert.Equal(["1N", "1B", "2C"], portals.DynamicRewardDefinitions.Select(reward => reward.Id));
    }

    [Fact]
    public void TheNodesOfAStageMayStandInAText()
    {
        var node = Assert.Single(portals.FindStageDefinition("S1")!.Nodes!);

        // The node id "3.1" is split at the dot into step 3 and lane 1.
        Assert.Equal((3, 1), (node.Step, node.Lane));
        // The range was written as [9, 4]; the smaller number becomes the minimum whatever the
        // order.
        Assert.Equal((4, 9), (node.AddCharacterSettings!.MinLevel, node.AddCharacterSettings.MaxLevel));
        Assert.Null(node.BattleSettings);
        // The empty entry in 'S1,,S2' is dropped.
        Assert.Equal(["S1", "S2"], portals.GetDefinition("Cellar").StageIds);
    }

    [Fact]
    public void ARelicKnowsWhenItAppliesAndWhatItCan()
    {
        var bell = portals.RelicDefinitions[0];

        Assert.Equal(new Dictionary<SlotId, string> { [SlotId.Reactive2] = "Ring" }, bell.OwnedAbilityNames);
        // Steps are matched without regard to case: the document says gemattack.
        Assert.True(bell.IsAppliedAt(RelicApplicationStep.GemAttack));
        Assert.False(bell.IsAppliedAt(RelicApplicationStep.WaveStart)); // a blank stands before it
    }

    [Fact]
    public void ARelicWithoutANameFailsTheDocument()
    {
        var container = ContentReader.Read<PortalContainer>("{'RelicDefinition': [{'Id': 'Relic_Bell'}]}");
        // Reading the container succeeds; the missing name is found by the provider's constructor,
        // whose message names the definition and its id.
        var fault = Assert.Throws<ArgumentNullException>(() => new PortalProvider(container));
        Assert.Equal("Name", fault.ParamName);
        Assert.StartsWith("RelicDefinition Relic_Bell", fault.Message);
    }
}
