namespace Corvel.Model.Club.Boss;

using Newtonsoft.Json;

/// <summary>Books the damage that the sender did to the club's boss.</summary>
public sealed class EndClubBossBattleSharedCommand : SharedCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _playerModel;
    [JsonProperty] long _time;
    [JsonProperty] long _damage;

    /// <summary>The enemy that was fought.</summary>
    [JsonProperty] string _bossId = "";

    public EndClubBossBattleSharedCommand() { }

    public EndClubBossBattleSharedCommand(PlayerModel playerModel, long time, long damage, string bossId)
    {
        if (string.IsNullOrEmpty(bossId))
            throw new ArgumentException("Argument bossId cannot be null or empty!", nameof(bossId));
        _playerModel = playerModel.ToRef();
        _time = time;
        _damage = damage;
        _bossId = bossId;
    }

    public override void Execute(SharedCommandContext context)
    {
        var boss = ((ClubSharedModel)context.SharedModel).GetRequiredBoss();
        if (boss.BossDefinition!.BossDefinitionId != _bossId)
            throw new InvalidOperationException(
                $"Provided boss ID {_bossId} does not match with the actual boss id {boss.BossDefinition.BossDefinitionId}");
        boss.EndBattle(context.SenderId, _time, _damage, context.BroxContext.LoggingService);
    }
}
