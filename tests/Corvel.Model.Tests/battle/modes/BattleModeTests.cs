/*
 * Tests how each gameplay mode prepares a battle and what it leaves behind when the battle ends.
 * BattlingPlayer holds a player with replaceable services: a test provides the mode's data and
 * team, calls Prepare, may alter the battle, and then calls End. The outcome is read from the
 * player's progress, the collected reports and the calls made to the services. The portal tests
 * also share CreatePortal, which builds the smallest map that a run can move through.
 */
namespace Corvel.Model.Tests.Battle;

using System.Text;
using Newtonsoft.Json;

public sealed class BattleModeTests
{
    readonly BattlingPlayer fighter = new();

    PlayerModel Player => fighter.Player;

    [Theory]
    [InlineData(EndCondition.Victory)]
    [InlineData(EndCondition.Defeat)]
    [InlineData(EndCondition.Flee)]
    public void AStoryBattleIsReportedAndGone(EndCondition condition)
    {
        fighter.Provide("JsonStoryData", Stub.Of<IStoryProvider>(
            ("GetMissionDefinition", new StoryMissionDefinition(3, 7, "Forest", "", "", 0, 0, "", "", "", ""))));
        fighter.Prepare(GameplayMode.Story, "Inn");

        fighter.End(condition);

        // Chapter 3 and mission 7 come from the mission definition provided above. Just the first
        // six fields are compared, so the rest of the report may vary.
        Assert.Equal(
            ["Story", condition.ToString(), "Chapter3", "Mission7", "DefaultStoryDifficulty", "Marta"],
            Assert.Single(fighter.Reports).Take(6));
        Assert.Equal(condition, Player.CurrentMission.ResultState);
        Assert.Null(Player.BattleModel);
        // Once the battle is gone, a command to end it cannot even be constructed, so the same
        // battle cannot be ended twice.
        Assert.Throws<NullReferenceException>(() => new BattleEndCommand(Player));
    }

    [Fact]
    public void AModeWithoutBattlesIsAnError()
    {
        Assert.Equal(
            "Unknown gameplay mode 5",
            Assert.Throws<InvalidOperationException>(() => fighter.Prepare((GameplayMode)5, "Inn")).Message);
        // The mode is rejected before a battle is attached to the player.
        Assert.Null(Player.BattleModel);
    }

    [Fact]
    public void TheClubGetsTheDamageOfEveryAttempt()
    {
        Player.ClubId = Guid.NewGuid();
        Player.TeamSelection.TryInitializeBattleTeam(fighter.Context, InventoryItemScope.Global, BattleTeamKeys.ClubBossModeKey);
        // The boss's saved state is borrowed from the first enemy of a separate sample battle,
        // which is where the id Enemy_Wolf comes from.
        var boss = new SampleBattle(SampleContent.CreateTeam(), 1).Model.EnemyGrid.CurrentState.ModelInfo[0];
        var battle = fighter.Prepare(GameplayMode.ClubBoss, "Boss", new EnemyGridState(0, [boss]));
        battle.EnemyGrid.Models[0].ReceiveTrueDamage(new FixedPoint(123.75));

        fighter.End(EndCondition.Flee);

        var published = fighter.Services.CallsOf("SharedModelService.Execute");
        // The third argument of a call holds the command as bytes: its full type name followed by
        // JSON. Cutting at the first brace and taking the part after the last dot leaves the bare
        // class name.
        Assert.Equal(
            ["IncreasePlayerBattleCountSharedCommand", "EndClubBossBattleSharedCommand", "UpdateClubMemberActivitySharedCommand"],
            published.Select(call => Encoding.UTF8.GetString((byte[])call[2]!)).Select(text => text[..text.IndexOf('{')].Split('.')[^1]));
        // The 123.75 damage is sent as the whole number 123. Fleeing does not stop the attempt
        // from counting.
        Assert.Contains("\"_damage\":123,\"_bossId\":\"Enemy_Wolf\"", Encoding.UTF8.GetString((byte[])published[1][2]!));
    }

    [Theory]
    [InlineData("Cellar1", EndCondition.Victory, 2)]
    [InlineData("Cellar1", EndCondition.Defeat, 1)]
    [InlineData("Attic9", EndCondition.Victory, null)]
    public void OnlyAVictoryOnItsOwnFloorOpensTheNext(string mission, EndCondition condition, int? floor)
    {
        var labs = JsonConvert.DeserializeObject<GameDataContainer>(
            """
            { "LabVariantDefinition": [{ "Id": "Cellar" }],
              "LabFloorDefinition": [{ "Id": "Cellar1", "LabVariantId": "Cellar", "FloorNumber": 1 }] }
            """)!;
        fighter.Provide("JsonGameData", labs);
        Player.AvailabilityResolver = new AvailabilityResolverModel();
        Player.LabProgressModel = new LabProgressModel();
        Player.LabProgressModel.SyncProgress(labs.LabDefinitionProvider);
        Player.LabProgressModel.ActiveLabId = "Cellar";
        Player.TeamSelection.TryInitializeBattleTeam(fighter.Context, InventoryItemScope.Global, BattleTeamKeys.LabKey("Cellar"));
        fighter.Prepare(GameplayMode.Lab, mission);

        if (floor is null)
        {
            Assert.Throws<InvalidOperationException>(() => fighter.End(condition));
            // The failure comes before anything is reported, and the active floor stays at 1, as
            // the last check confirms.
            Assert.Empty(fighter.Reports);
        }
        else
        {
            fighter.End(condition);
        }
        Assert.Equal(floor ?? 1, Player.LabProgressModel.ActiveFloor);
    }

    [Fact]
    public void APortalRunRemembersWoundsAndTheEnemiesOfTheWave()
    {
        fighter.Provide("JsonPortalData", Stub.Of<IPortalProvider>(("RelicDefinitions", Array.Empty<RelicDefinition>())));
        Player.TeamSelection.TryInitializeBattleTeam(fighter.Context, InventoryItemScope.Global, BattleTeamKeys.PortalModeKey);
        Player.Portal = CreatePortal(out var stage);
        var battle = fighter.Prepare(GameplayMode.Portal, "Gate");
        var (wounded, charged) = (battle.BattleTeam.Models[0], battle.BattleTeam.Models[1]);
        Assert.Equal((wounded.MaxHealth, 0), (wounded.CurrentHealth, wounded.CurrentMana));
        // Preparing the battle has moved the run from the start node to the selected battle node.
        Assert.Equal("1.2.1", stage.GetCurrentNode()!.Id);

        // This leaves the smallest health above zero, to test that a tiny remainder is not rounded
        // down to death when it is stored.
        wounded.ReceiveTrueDamage(wounded.MaxHealth - FixedPoint.CreateWithInternalValue(1));
        charged.AlterMana(42, alteredByEffect: false);
        battle.EnemyGrid.Models[1].ReceiveTrueDamage(100);
        new PortalModeCompleteBattle(fighter.Context, Player, null, new EndResult(EndCondition.Defeat)).CompleteBattle();

        // Subtracting the saved health from each definition's health gives the damage taken, so
        // just the second enemy, hit for 100, differs from zero.
        Assert.Equal([0, 100, 0, 0], Player.Portal.EnemyGridState!.ModelInfo.Select(
            enemy => SampleContent.Enemies.GetDefinition(enemy.DefinitionId).Health - enemy.CurrentHealth));
        battle = fighter.Prepare(GameplayMode.Portal, "Gate", Player.Portal.EnemyGridState);
        Assert.True(battle.BattleTeam.Models[0].IsAlive);
        // The mana does not survive the round trip exactly: 42 goes in and 41 comes out.
        Assert.Equal(41, battle.BattleTeam.Models[1].CurrentMana);
    }

    [Fact]
    public void TheFallenKeepTheTeamFromMovingOnInThePortal()
    {
        fighter.Provide("JsonPortalData", Stub.Of<IPortalProvider>(("RelicDefinitions", Array.Empty<RelicDefinition>())));
        Player.TeamSelection.TryInitializeBattleTeam(fighter.Context, InventoryItemScope.Global, BattleTeamKeys.PortalModeKey);
        Player.Portal = CreatePortal(out var stage);
        // Participation is kept on the portal, so the portal has to exist before the character can
        // be marked as fallen.
        Player.Portal.GetOrAddParticipation((InventoryItem)Player.MainInventory.Characters.First()).HealthPercentage = 0;

        Assert.EndsWith(
            "whose health percentage is 0.000",
            Assert.Throws<InvalidOperationException>(() => fighter.Prepare(GameplayMode.Portal, "Gate")).Message);
        // The team is checked before the move, so the refused run still stands on its start node.
        Assert.Equal("1.1.1", stage.GetCurrentNode()!.Id);
    }

    static PortalModel CreatePortal(out PortalStageNode stage)
    {
        var start = new PortalMissionNode { Id = "1.1.1", NodeType = PortalNodeType.Start, IsCurrentNode = true };
        var fight = new PortalMissionNode { Id = "1.2.1", NodeType = PortalNodeType.Battle, Settings = new PortalMissionNodeSettings() };
        stage = new PortalStageNode { Id = "1", Stage = 1, IsCurrentNode = true, SelectedNodeId = fight.Id };
        // The edge from start to battle, together with the stage's SelectedNodeId, gives Prepare
        // its way forward. The stage is handed out so that a test can ask for its current node
        // later.
        stage.Builder.AddEntryNode(start).AddExitNode(fight).AddEdge(start, fight, new PortalEdge(start.Id, fight.Id));
        var portal = new PortalModel { Id = "Gate" };
        // A single stage serves as both entry and exit, so the portal needs no edges between
        // stages.
        portal.Builder.AddEntryNode(stage).AddExitNode(stage);
        return portal;
    }
}
