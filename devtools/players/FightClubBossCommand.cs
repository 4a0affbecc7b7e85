namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Lets the invented neighbours fight the club's boss, each a little less than the one before.</summary>
public sealed class FightClubBossCommand : DeveloperCommand
{
    /// <summary>What one of them does less than the one before, in hundredths.</summary>
    const int Weaker = 78;

    [JsonProperty]
    ClubBossDefinition? _boss;

    [JsonProperty]
    long _damage;

    [JsonProperty]
    int _count;

    public FightClubBossCommand()
    {
    }

    /// <param name="damage">Of the first.</param>
    public FightClubBossCommand(PlayerModel player, ClubBossDefinition boss, long damage, int count) : base(player) =>
        (_boss, _damage, _count) = (boss, damage, count);

    public override void Execute(ModelCommandContext context)
    {
        var (me, damage) = (context.PublicId, _damage);
        for (var who = 0; who < _count; who++, damage = damage * Weaker / 100)
        {
            // As if they had sent it themselves.
            context.PublicId = BringNeighboursCommand.IdOf(who);
            context.PublishCommand(Player.ClubId, new StartClubBossBattleSharedCommand(Player, 3, _boss!, context.Time));
            context.PublishCommand(Player.ClubId, new IncreasePlayerBattleCountSharedCommand());
            context.PublishCommand(Player.ClubId, new EndClubBossBattleSharedCommand(Player, context.Time, damage, _boss!.BossDefinitionId!));
        }
        context.PublicId = me;
    }
}
