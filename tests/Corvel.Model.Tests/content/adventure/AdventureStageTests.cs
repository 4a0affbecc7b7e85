/*
 * Reads stages, quests and stage effects from JSON that mixes sound members with ones to be
 * skipped or refused. The tests compare the resulting records, which shows where the readers are
 * lenient, what they put in place of absent members and which faults stop the document.
 */
namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;

public sealed class AdventureStageTests
{
    [Fact]
    public void AStageIsReadWithEverythingThatStandsOnIt()
    {
        // Several entries are there to be passed over: the Id inside Note, the lower-case 'nodes',
        // the 7 among the nodes and the 'x' among the tile indices.
        var stage = ContentReader.Read<AdventureStageDefinition>("""
            {'Id': 'Cellar', 'Note': {'Id': 'not the stage'}, 'nodes': [{'Id': 'no'}],
             'Nodes': [7, {'Id': 'Door', 'XCoord': 2, 'NodeType': '3', 'NodeStepDefinitions': [{'Id': 's', 'NodeStepType': 'SetStage', 'Param1': 'Attic'}]}, {'Id': 'Bat', 'NodeType': 'Battle'}],
             'AdventureTileFlagMapDefinition': {'SizeX': 3, 'SizeY': 1, 'Flags': ['Collision, Fog', 8, 'None']},
             'BackgroundTiles': {'TileIndices': [1, 'x', 2]},
             'PuzzleTriggers': [{'Id': 'Lever', 'TargetIds': 'Gate, Bridge', 'Coordinates': {'X': 3, 'Y': -2}, 'States': [{'TileId': 'up'}]}, {'Id': 'Free'}],
             'PuzzleTargets': [{'Id': 'Gate', 'States': [{'XCoord': 4, 'IsUnlocked': true}, {}]}],
             'Areas': [{'Id': 'Nook', 'Indices': [5, 6], 'State': 'Hidden'}]}
            """);

        // The node type may be a name or a number in text: '3' is read as Portal.
        Assert.Equal(
            [("Door", AdventureNodeType.Portal), ("Bat", AdventureNodeType.Battle)],
            stage.Nodes!.Select(node => (node.Id, node.NodeType)));
        // An absent parameter is an empty text, whereas an absent list of steps stays null.
        Assert.Equal(("Attic", ""), (stage.Nodes![0].NodeStepDefinitions![0].Param1, stage.Nodes[0].NodeStepDefinitions![0].Param2));
        Assert.Null(stage.Nodes[1].NodeStepDefinitions);
        // Flags may be names joined by commas, which combine to 6 here, or a bare number such as 8
        // for Hidden.
        Assert.Equal([(AdventureTileFlags)6, AdventureTileFlags.Hidden, AdventureTileFlags.None], stage.StageFlagsDefinition!.Flags);
        Assert.Equal([1, 2], stage.BackgroundTiles!.TileIndices);
        // The second trigger has no coordinates and is placed at 0, 0.
        Assert.Equal([new TileIndex(3, -2), new TileIndex(0, 0)], stage.PuzzleTriggers!.Select(trigger => trigger.Coordinates));
        Assert.Equal(["Gate", " Bridge"], stage.PuzzleTriggers![0].TargetIds);
        // The empty object still counts as a state, with its flag false.
        Assert.Equal([true, false], stage.PuzzleTargets![0].States!.Select(state => state.IsUnlocked));
        Assert.Equal([5, 6], stage.Areas![0].Indices);
    }

    /// <summary>
    /// The type of exception tells the faults apart, and Assert.Throws wants the exact type: a
    /// number in place of an object, an object without its list, and a node type in the wrong case.
    /// </summary>
    [Theory]
    [InlineData("'BackgroundTiles': 5", typeof(JsonSerializationException))]
    [InlineData("'BackgroundTiles': {}", typeof(ArgumentNullException))]
    [InlineData("'AdventureTileFlagMapDefinition': {}", typeof(ArgumentNullException))]
    [InlineData("'Nodes': [{'NodeType': 'battle'}]", typeof(ArgumentException))]
    public void AFaultyStageFailsTheDocument(string member, Type fault) =>
        Assert.Throws(fault, () => ContentReader.Read<AdventureStageDefinition>($"{{{member}}}"));

    [Fact]
    public void QuestsReadTheirTagsAndIgnoreNotes()
    {
        var quest = ContentReader.Read<AdventureQuestDefinition>(
            "{'Note': {'Id': 'x'}, 'Id': 'Bats', 'RuleEvent': 'AdventureEnemyDefeated', 'RuleTags': 'Bat,!Boss', 'Reward': 'r'}");

        Assert.Equal(("Bats", "r", true), (quest.Id, quest.RewardString, quest.IsCombatQuest));
        // The exclamation mark sorts a tag into the prohibited ones and is not kept as part of its
        // name.
        Assert.Equal(["Bat"], quest.Tags.RequiredTags);
        Assert.Equal(["Boss"], quest.Tags.ProhibitedTags);
    }

    [Fact]
    public void EffectsNameTheirTilesOnce()
    {
        var effects = ContentReader.Read<AdventureStageEffectsDefinition>("""
            {'Id': 'e', 'StageId': 's', 'OverlayEffects': [], 'LiquidAreas': [],
             'DecorationEffects': '[{\"TargetTiles\": \"moss; moss; ;fern\", \"EffectPrefabPaths\": \"Leaf\"}]'}
            """);

        // The text is split at semicolons and trimmed; the repeated moss and the blank entry are
        // dropped, which leaves two of four.
        Assert.Equal(["moss", "fern"], effects.DecorationEffects![0].TargetTiles!);
        effects.ThrowIfInvalid();
    }
}
