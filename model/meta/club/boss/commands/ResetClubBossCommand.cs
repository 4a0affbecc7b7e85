namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>Calls the club's first boss, or the next one when a boss's day is over. Any member's device may send it.</summary>
public sealed class ResetClubBossCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player;
    [JsonProperty] int _bossTier;
    [JsonProperty] int _currentClubBossPoints;
    [JsonProperty] bool _bossIsDefeated;

    public ResetClubBossCommand() { }

    public ResetClubBossCommand(PlayerModel player, int bossTier, int currentClubBossPoints, bool bossIsDefeated)
    {
        bossTier.ThrowIfNotPositive(nameof(bossTier));
        currentClubBossPoints.ThrowIfNegative(nameof(currentClubBossPoints));
        _player = player.ToRef();
        _bossTier = bossTier;
        _currentClubBossPoints = currentClubBossPoints;
        _bossIsDefeated = bossIsDefeated;
    }

    /// <summary>The tier to which a boss leads that falls or stays.</summary>
    public static ClubBossProgressionDefinition CheckBossTierProgression(
        GameDataContainer gameData, int bossTier, int currentClubBossPoints, bool bossIsDefeated)
    {
        var current = GetTier(gameData, bossTier);
        var points = currentClubBossPoints + (bossIsDefeated ? current.PointGain : -current.PointLoss);
        var tiers = gameData.ClubBossProgressionDefinitions.OrderByDescending(tier => tier.RequiredPoints).ToList();
        return tiers.Find(tier => tier.RequiredPoints <= points) ?? tiers[^1];
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _player.GetRequired();
        player.AvailabilityResolver.ThrowIfLocked(FeatureUnlock.ClubBoss, nameof(ResetClubBossCommand));

        var (gameData, config) = (context.GetGameData(), context.GetConfigProvider());
        var current = GetTier(gameData, _bossTier);
        var next = CheckBossTierProgression(gameData, _bossTier, _currentClubBossPoints, _bossIsDefeated);
        var boss = gameData.ClubBossDefinitions.First(definition => definition.Id == next.GetClubBossId());
        context.PublishCommand(player.ClubId, new ResetClubBossSharedCommand(
            context.Time,
            config.GetConfig<long>("ClubBoss.ActiveDuration"),
            GetEndOfDay(config, context.Time),
            config.GetConfig<long>("ClubBoss.CooldownDuration"),
            _bossTier,
            context.GetEnemyProvider().GetDefinition(boss.BossDefinitionId!),
            boss,
            current.PointGain,
            _currentClubBossPoints,
            current.PointLoss,
            _bossIsDefeated,
            next.ClubBossTier,
            gameData.ClubBossProgressionDefinitions.Max(tier => tier.RequiredPoints)));
    }

    /// <summary>The highest there is, where a club was once higher.</summary>
    static ClubBossProgressionDefinition GetTier(GameDataContainer gameData, int bossTier) =>
        gameData.ClubBossProgressionDefinitions.Where(tier => tier.ClubBossTier <= bossTier).MaxBy(tier => tier.ClubBossTier)!;

    /// <summary>Whoever calls at the very moment of the daily reset gets a whole day.</summary>
    static long GetEndOfDay(IConfigProvider config, long time) =>
        ResetCycleDateTimeHelper.GetNextDailyResetCycleDateTime(config, time + 1).ToUnixTimeMilliseconds();
}
