/*
 * Sets up the mission model for one battle of the portal run and thins out the team for it.
 * Execute resolves the run, its current stage, the node and the node's battle settings, and throws
 * at the first that is missing, before any battle is set up. It then adjusts a level to the run,
 * has the reward string built and hands both to the mission model. Selecting the node and
 * dismissing the fallen come last.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Prepares the battle at a node of the run, with the enemies that a lost attempt left standing.</summary>
public sealed class InitializePortalBattleCommand(
    PlayerModel player, CurrentMissionModel currentMissionModel, string nodeId)
    : PortalRunCommand(player)
{
    [JsonProperty("CurrentMissionModel")] ModelRef<CurrentMissionModel>? _currentMissionModel = currentMissionModel?.ToRef();
    [JsonProperty("NodeId")] string _nodeId = nodeId;

    public InitializePortalBattleCommand() : this(null!, null!, "") { }

    public override void Execute(ModelCommandContext context)
    {
        var player = Player;
        var run = player.Portal ?? throw new InvalidOperationException("Portal has not been initialized");
        var stage = run.GetCurrentNode() ?? throw new InvalidOperationException("Attempted to initialize battle at unknown stage");
        var node = stage.FindNodeById(_nodeId)
            ?? throw new InvalidOperationException($"Attempted to initialize battle at unknown node {_nodeId}");
        var settings = node.BattleSettings ?? throw new InvalidOperationException($"There is no battle at node {_nodeId}");

        // The offsets below are applied to the level object itself, so a clone takes them instead
        // of the provider's definition.
        var level = context.GetBattleDataProvider().GetBattleLevelDefinition(settings.BattleLevelDefinition!).Clone();
        // Node and run add up: 3 from the node and 2 from the run make an offset of 5.
        level.ApplyEnemyLevelOffset(settings.EnemyDifficultOffset + run.PortalDifficultOffset);
        level.ApplyEnemyRarityOffset(run.PortalEnemyRarityOffset);
        var reward = PortalRewardBuilder.GetPortalRewardString(
            context.GetPortalProvider(),
            player.GetPortalDynamicDifficultyProvider(context.ContentManager),
            stage.Stage,
            settings.BattleType,
            (int)player.GetAverageHeroLevel(context.GetConfigProvider()));

        // A saved enemy grid goes along only if it fits this level; with none, or one that does
        // not fit, null is passed.
        _currentMissionModel.GetRequired().Initialize(
            $"Portal-{level.Id}",
            GameplayMode.Portal,
            level,
            context.ContentManager,
            reward,
            context.ModelService,
            settings.BackgroundPrefab!,
            settings.MusicId,
            player.Seed,
            player.GachaModel,
            player.AvailabilityResolver,
            enemyGridState: run.EnemyGridState?.Fits(level) == true ? run.EnemyGridState : null);
        // Set only once Initialize has returned, so an exception there leaves the earlier
        // selection in place.
        stage.SelectedNodeId = _nodeId;
        DismissTheFallen(context, player, run);
    }

    /// <summary>They leave the team, not the run: somebody may raise them again.</summary>
    static void DismissTheFallen(ModelCommandContext context, PlayerModel player, PortalModel run)
    {
        PortalModel.PreparePortalTeam(context, player);
        var team = player.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey);
        // The result of the removal is ignored, so a fallen character who is not in the team does
        // not stop the command.
        foreach (var participation in run.CharacterStates.Where(state => state.HealthPercentage <= 0))
            team.TryRemoveItem((InventoryItem)participation.Character!);
    }
}
