namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Prepares the battle of the player's current mission, in place of one that was left.</summary>
public sealed class InitializeBattleCommand(
    PlayerModel playerModel, CurrentMissionModel currentMission, IAbilityAnimationQueue? abilityAnimationQueue)
    : ModelCommand
{
    /// <summary>Only the device has one; the service's battle reports to nobody.</summary>
    [JsonIgnore] readonly IAbilityAnimationQueue? _abilityAnimationQueue = abilityAnimationQueue;

    [JsonProperty] ModelRef<CurrentMissionModel>? _currentMission = currentMission?.ToRef();

    public ModelRef<PlayerModel>? PlayerModel { get; set; } = playerModel?.ToRef();

    public InitializeBattleCommand() : this(null!, null!, null) { }

    public override void Execute(ModelCommandContext context)
    {
        context.BroxContext.LoggingService.Trace(() => "Combat initialization starts");
        var missionId = _currentMission?.Ref?.Id;
        var customGrid = context.ContentManager.GetGameData()?.CustomGrids?.SingleOrDefault(grid => grid.Id == missionId);
        BattleModeResolver.PrepareBattle(context, PlayerModel!.Ref!, _abilityAnimationQueue, customGrid);
    }
}
