/*
 * Sets up the player's current mission for a lab battle. Execute checks the needed models and the
 * feature lock, finds the floor from the player's progress, adapts a copy of its battle level and
 * passes it to the mission. Then it records the active lab and prepares the lab's own team.
 */
namespace Corvel.Model.Lab;

using Newtonsoft.Json;

/// <summary>Prepares the battle of the floor that the player has reached in a lab.</summary>
public sealed class InitializeLabBattleCommand : ModelCommand
{
    [JsonProperty("Player")] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty("LabVariantId")] string _labVariantId = "";

    public InitializeLabBattleCommand() { }

    public InitializeLabBattleCommand(PlayerModel playerModel, string labVariantId)
    {
        labVariantId.ThrowIfNullOrEmpty(nameof(labVariantId));
        _playerModel = playerModel.ToRef();
        _labVariantId = labVariantId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        player.CurrentMission.ThrowIfNull(nameof(player.CurrentMission));
        player.LabProgressModel.ThrowIfNull(nameof(player.LabProgressModel));
        player.TeamSelection.ThrowIfNull(nameof(player.TeamSelection));
        player.AvailabilityResolver.ThrowIfLocked(FeatureUnlock.Lab);
        // Refuses a lab without a progress entry; LabProgressModel.SyncProgress is what creates
        // these entries.
        player.LabProgressModel.ThrowIfNotRecognized(_labVariantId);

        // The progress supplies a floor number counted from 1. GetFloor throws if that floor does
        // not exist or is not open at this time, for instance when the player has won the last
        // one.
        var floor = context.GetGameData().LabDefinitionProvider.GetLab(_labVariantId).GetFloor(
            player.LabProgressModel.GetCurrentFloor(_labVariantId), player.AvailabilityResolver, context.Time);
        // The offsets go onto a clone, because on the shared definition they would add up from
        // battle to battle.
        var level = context.GetBattleDataProvider().GetBattleLevelDefinition(floor.BattleLevelDefinitionId).Clone();
        level.ApplyEnemyLevelOffset(floor.EnemyLevelOffset);
        level.ApplyEnemyRarityOffset(floor.EnemyRarityOffset);

        // A floor without a reward passes an empty string instead of null.
        player.CurrentMission.Initialize(
            floor.Id,
            GameplayMode.Lab,
            level,
            context.ContentManager,
            floor.Reward ?? "",
            context.ModelService,
            floor.BattleBackgroundPrefab,
            floor.MusicId,
            player.Seed,
            player.GachaModel,
            player.AvailabilityResolver,
            floor.BattleTransitionPopup);
        // RecordVictoryOnActiveFloor later raises the floor of this lab. It is set after the
        // mission, so a failed setup leaves the former value in place.
        player.LabProgressModel.ActiveLabId = _labVariantId;
        // The key contains the lab variant, so the team is looked up per lab.
        player.TeamSelection.TryInitializeBattleTeam(
            context, InventoryItemScope.Global, BattleTeamKeys.LabKey(_labVariantId));
    }
}
