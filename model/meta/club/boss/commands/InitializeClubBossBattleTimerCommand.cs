namespace Corvel.Model.Club.Boss;

using Newtonsoft.Json;

/// <summary>Sets the time that a battle against the boss of a club may take.</summary>
public sealed class InitializeClubBossBattleTimerCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public InitializeClubBossBattleTimerCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel!.Ref!;
        if (!player.IsCurrentMissionClubBoss)
            throw new InvalidOperationException("ClubBoss BattleTimer is only allowed during ClubBoss Battles");
        if (player.BattleModel!.BattleTimer is not null)
            throw new InvalidOperationException("ClubBoss BattleTimer can be initialized only once");
        var limit = context.GetConfigProvider().GetConfig<long>("ClubBoss.BattleTimeLimit");
        player.BattleModel.InitializeBattleTimer(new Timer(context.Time, limit));
    }
}
