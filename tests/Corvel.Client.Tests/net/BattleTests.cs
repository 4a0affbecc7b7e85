namespace Corvel.Client.Tests.Net;

using System.Text;
using Corvel.Client.Tests.Content;
using Corvel.Engine;
using Corvel.Model;
using Corvel.Model.Battle;
using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Auto;
using Corvel.Model.Battle.Characters;
using Corvel.Tests;
using Orlend.Sdk.Math;
using Orlend.Sdk.ModelFramework;

/// <summary>The real game on both ends: whatever chance and rules do in a battle, device and service must agree on it.</summary>
public sealed class BattleTests : IDisposable
{
    readonly World world = new();
    readonly ManualClock clock = new();
    readonly GameService service;
    readonly Device device;

    public BattleTests()
    {
        service = new(new Game(disableAnalytics: true), Orchard.Serializer, clock) { StateOf = StateOf };
        device = new Device(new Game(disableAnalytics: true), clock, new DirectTransport(service)).Join();
        device.Pipeline.AddFilter(new StateWitness(service, device.Pipeline));
        LoadContent();
        Run(new InitializePlayerCommand(Player));
        Run(new InitializeInventoryItemsCommand(Player));
        Run(new InitializeRewardsCommand(Player));
    }

    PlayerModel Player => (PlayerModel)device.Pipeline.GameManager!.Primary;

    public void Dispose() => world.Dispose();

    [Fact]
    public void EveryBattleGoesTheSameWayOnDeviceAndService()
    {
        var missions = device.Pipeline.ContentManager!.GetStoryProvider().GetMissionDefinitions().ToArray();
        var battles = Proof.Tries(always: 20, inFull: 200);
        for (var battle = 0; battle < battles; battle++)
        {
            clock.Advance(17);
            Run(new ChooseMissionCommand { Player = new(Player), MissionId = missions[battle % missions.Length].Id, EnemyLevelOffset = battle % 7 * 8 });
            Fight();
            Assert.Empty(service.Faults);
            Assert.Empty(device.Reports.Skip(1));
        }
        Assert.True(service.Players[0].ComparedCommands > 10 * battles);
    }

    void Fight()
    {
        Run(new InitializeBattleCommand(Player, Player.CurrentMission, null));
        var battle = Player.BattleModel!;
        Run(new StartBattleCommand(battle));
        var fighter = new AutoBattler(battle, new Touches(this, battle), new RandomModel(1), device.Log, default);
        while (fighter.NextMove())
            device.Play(0.05);
        Run(new BattleEndCommand(Player));
        device.Play(1);
    }

    void Run(ModelCommand command) => device.Pipeline.ExecuteCommand(command);

    void LoadContent()
    {
        service.Documents["DataPatch"] = "\n"u8.ToArray(); // no patches, but a document
        device.Await(device.Pipeline.LoadContentAsync("DataPatch[]", "DataPatch", default));
        foreach (var folder in Directory.EnumerateDirectories(ShippedContent.Folder).Where(folder => !folder.EndsWith("LocalizationData")))
        {
            var type = Path.GetFileName(folder);
            service.Documents[type] = DocumentFolder.Read(folder);
            device.Await(device.Pipeline.LoadContentAsync(type, type, default));
        }
    }

    /// <summary>The running battle is never saved, so it is looked at beside the player.</summary>
    static byte[] StateOf(GameManager game)
    {
        var player = (PlayerModel)game.Primary;
        var state = new StringBuilder();
        if (player.BattleModel is { } battle)
        {
            state.Append(battle.RandomModelState);
            foreach (var hero in battle.BattleTeam.Models)
                state.Append($" {hero.Id} {hero.CurrentHealth.Value} {hero.CurrentMana}");
            foreach (var enemy in battle.EnemyGrid.Models)
                state.Append($" {enemy.Id} {enemy.CurrentHealth.Value} {enemy.CurrentMana}");
        }
        return [.. Encoding.UTF8.GetBytes(state.ToString()), .. Orchard.Serializer.SerializeWithType(player)];
    }

    /// <summary>Plays each turn as the battle's screen does: one command for each of its phases.</summary>
    sealed class Touches(BattleTests test, IReadWriteBattleModel battle) : IAutoBattleConnector
    {
        public SwapGemsHistory? SwapGems(GridIndex from, GridIndex to)
        {
            var hasCascade = false;
            test.Run(new StartTurnSwapGemsCommand(battle, from, to, (_, _, cascade) => hasCascade = cascade is not null));
            while (hasCascade && !battle.HasBattleEnded)
                test.Run(new ContinueTurnNextCascadeIterationCommand(battle, cascade => hasCascade = cascade is not null));
            if (!battle.HasBattleEnded)
                test.Run(new ContinueTurnCascadesEndCommand(battle, null));
            if (!battle.HasBattleEnded)
                test.Run(new ContinueTurnEnemyTurnCommand(battle, null));
            if (!battle.HasBattleEnded)
                test.Run(new FinalizeTurnCommand(battle, null));
            return null;
        }

        public void UseCharacterAbility(CharacterBattleModel model, int characterIndex, ManualTargetSelection selectedTarget) =>
            test.Run(new ExecuteCharacterAbilityCommand(battle, characterIndex, selectedTarget));
    }
}

/// <summary>Takes a mission of the story, whether the player has come that far or not.</summary>
public sealed class ChooseMissionCommand : ModelCommand
{
    public ModelRef<PlayerModel> Player { get; set; } = new();

    public string MissionId { get; set; } = "";

    public int EnemyLevelOffset { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var player = Player.Ref!;
        var mission = context.GetStoryProvider().GetMissionDefinition(MissionId)!;
        var level = context.GetBattleDataProvider().GetBattleLevelDefinition(mission.LevelId).Clone();
        level.ApplyEnemyLevelOffset(EnemyLevelOffset);
        player.CurrentMission.Initialize(
            mission.Id, GameplayMode.Story, level, context.ContentManager,
            mission.MissionReward, context.ModelService, mission.BattleBackgroundPrefab, mission.MusicId, player.Seed, player.GachaModel,
            player.AvailabilityResolver);
    }
}
