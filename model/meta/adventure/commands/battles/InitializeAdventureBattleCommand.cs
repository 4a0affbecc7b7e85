/*
 * Turns the StartBattle step of a campaign node into the player's current mission. The constructor
 * stores references and the node id, which are serialized with the command; Execute resolves them,
 * checks the step, finds the mission that the step names and initializes it with a level whose
 * enemies are shifted in level and rarity. ParseAdventureCurrentMissionId reads the id that
 * Execute composes, so both must keep the same order and separator.
 */
namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Prepares the battle at a node, with the enemies that a lost attempt left standing.</summary>
public sealed class InitializeAdventureBattleCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerRef;
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressRef;
    [JsonProperty] string _targetNodeId = "";

    public InitializeAdventureBattleCommand() { }

    public InitializeAdventureBattleCommand(PlayerModel player, ICampaignProgressModel campaignProgress, string targetNodeId)
    {
        targetNodeId.ThrowIfNullOrEmpty(nameof(targetNodeId));
        _playerRef = player.ToRef();
        _campaignProgressRef = campaignProgress.ToRef();
        _targetNodeId = targetNodeId;
    }

    /// <summary>The mission of an adventure battle is named after campaign, node and mission definition, joined by "|".</summary>
    public static (string CampaignDefinitionId, string NodeId) ParseAdventureCurrentMissionId(string missionId)
    {
        // "c1|n4|m7" gives ("c1", "n4") and the third part is dropped. A text without "|" has no
        // parts[1] and throws.
        var parts = missionId.Split('|');
        return (parts[0], parts[1]);
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerRef.GetRequired();
        var campaign = _campaignProgressRef.GetRequired();
        var step = campaign.GetNode(_targetNodeId).GetCurrentStep(
            NodeStepType.StartBattle, actual => $"Current step should be {NodeStepType.StartBattle} but is actually {actual}");
        if (!campaign.CampaignStarted) throw new InvalidOperationException("Adventure is not started");

        var mission = context.GetAdventureData().GetAdventureMissionDefinitions().First(mission => mission.Id == step.Param1);
        // The offsets below change the level in place, so they are applied to a clone and not to
        // the definition that the provider handed out.
        var level = context.GetBattleDataProvider().GetBattleLevelDefinition(mission.LevelId).Clone();
        // The offsets of mission and campaign add up: 2 from the mission and 3 from the campaign
        // make 5.
        level.ApplyEnemyLevelOffset(mission.EnemyLevelOffset + campaign.EnemyDifficultyOffset.EnemyLevelOffset);
        level.ApplyEnemyRarityOffset(mission.EnemyRarityOffset + campaign.EnemyDifficultyOffset.EnemyRarityOffset);
        player.CurrentMission.Initialize(
            $"{campaign.CampaignDefinitionId}|{_targetNodeId}|{mission.Id}",
            GameplayMode.Adventure,
            level,
            context.ContentManager,
            mission.MissionReward,
            context.ModelService,
            mission.BattleBackgroundPrefab,
            mission.MusicId,
            player.Seed,
            player.GachaModel,
            player.AvailabilityResolver,
            enemyGridState: FindSurvivors(campaign, step.StepId, level));
    }

    /// <summary>None where content has changed so much since that they have no place in the battle any more.</summary>
    static EnemyGridState? FindSurvivors(ICampaignProgressModel campaign, string stepId, BattleLevelDefinition level)
    {
        // A step without stored survivors gives null here, and null == true is false, so it ends
        // like a state that does not fit: the battle gets no earlier grid.
        var survivors = campaign.EnemyGridStateStorage.FindEnemyGridStateForBattleStep(stepId);
        return survivors?.Fits(level) == true ? survivors : null;
    }
}
