namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Prepares the battle of the player's current mission, in place of one that was left.</summary>
public sealed class InitializeBattleCommand : ModelCommand
{
    /// <summary>Only the device has one; the service's battle reports to nobody.</summary>
    readonly IAbilityAnimationQueue? _abilityAnimationQueue;

    [JsonProperty] ModelRef<CurrentMissionModel>? _currentMission;

    public InitializeBattleCommand() { }

    public InitializeBattleCommand(
        PlayerModel playerModel, CurrentMissionModel currentMission, IAbilityAnimationQueue? abilityAnimationQueue)
    {
        PlayerModel = playerModel.ToRef();
        _currentMission = currentMission.ToRef();
        _abilityAnimationQueue = abilityAnimationQueue;
    }

    public ModelRef<PlayerModel>? PlayerModel { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        context.BroxContext.LoggingService.Trace(() => "Combat initialization starts");
        var missionId = _currentMission?.Ref?.Id;
        var customGrid = context.ContentManager.GetGameData()?.CustomGrids?.SingleOrDefault(grid => grid.Id == missionId);
        BattleModeResolver.PrepareBattle(context, PlayerModel!.Ref!, _abilityAnimationQueue, customGrid);
    }
}
