namespace Corvel.Model.Club.Boss;

using Newtonsoft.Json;

/// <summary>Books the damage that the sender did to the club's boss.</summary>
public sealed class EndClubBossBattleSharedCommand : SharedCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _playerModel;

    [JsonProperty]
    long _time;

    [JsonProperty]
    long _damage;

    [JsonProperty]
    string? _bossId;

    public EndClubBossBattleSharedCommand()
    {
    }

    public EndClubBossBattleSharedCommand(PlayerModel playerModel, long time, long damage, string bossId)
    {
        _playerModel = playerModel.ToRef();
        _time = time;
        _damage = damage;
        _bossId = bossId;
    }

    public override void Execute(SharedCommandContext context) => throw new NotImplementedException(
        $"Clubs do not book damage yet: player {_playerModel?.RefId} did {_damage} to {_bossId} at {_time}.");
}
