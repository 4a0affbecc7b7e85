namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>
/// Reckons up with the club's boss and puts the next one in its place. Several members may send it for the same boss: it
/// carries what its sender saw, and does nothing once that is no longer so.
/// </summary>
public sealed class ResetClubBossSharedCommand : SharedCommand
{
    [JsonProperty] long _time;

    /// <summary>Services may want to know it. Here the time left until the daily reset decides.</summary>
    [JsonProperty] long _bossActiveDuration;
    [JsonProperty] long _nextDailyResetTime;
    [JsonProperty] long _bossCooldownDuration;
    [JsonProperty] int _bossTier;
    [JsonProperty] EnemyDefinition? _bossEnemyDefinition;

    /// <summary>Game services spell it so.</summary>
    [JsonProperty("_bossDefintion")] ClubBossDefinition? _bossDefinition;
    [JsonProperty] int _clubBossPointGain;
    [JsonProperty] int _clubBossPoints;
    [JsonProperty] int _clubBossPointLoss;
    [JsonProperty] bool _isDefeated;
    [JsonProperty] int _newBossTier;

    /// <summary>No club collects more; 0 for no limit.</summary>
    [JsonProperty] int _maxClubBossPoints;

    public ResetClubBossSharedCommand() { }

    public ResetClubBossSharedCommand(
        long time,
        long bossActiveDuration,
        long nextDailyResetTime,
        long bossCooldownDuration,
        int bossTier,
        EnemyDefinition bossEnemyDefinition,
        ClubBossDefinition bossDefinition,
        int clubBossPointGain,
        int clubBossPoints,
        int clubBossPointLoss,
        bool isDefeated,
        int newBossTier,
        int maxClubBossPoints)
    {
        clubBossPoints.ThrowIfNegative(nameof(clubBossPoints));
        clubBossPointGain.ThrowIfNegative(nameof(clubBossPointGain));
        clubBossPointLoss.ThrowIfNegative(nameof(clubBossPointLoss));
        _time = time;
        _bossActiveDuration = bossActiveDuration;
        _nextDailyResetTime = nextDailyResetTime;
        _bossCooldownDuration = bossCooldownDuration;
        _bossTier = bossTier;
        _bossEnemyDefinition = bossEnemyDefinition;
        _bossDefinition = bossDefinition;
        _clubBossPointGain = clubBossPointGain;
        _clubBossPoints = clubBossPoints;
        _clubBossPointLoss = clubBossPointLoss;
        _isDefeated = isDefeated;
        _newBossTier = newBossTier;
        _maxClubBossPoints = maxClubBossPoints;
    }

    public override void Execute(SharedCommandContext context)
    {
        var club = (ClubSharedModel)context.SharedModel;
        var log = context.BroxContext.LoggingService;
        var state = club.Boss?.BossTimer?.CurrentState(_time);
        var isAhead = club.Boss?.IsAhead(_time) == true;
        if (state == BossTimerState.Active && !isAhead) return;
        if (club.BossTier != _bossTier)
        {
            log.Warn(() => $"Boss tier provided {_bossTier} does not match the actual boss tier {club.BossTier}");
            return;
        }
        if (club.ClubBossPoints != _clubBossPoints)
        {
            log.Warn(() => $"Club boss points provided {_clubBossPoints} does not match the actual club boss points {club.ClubBossPoints}");
            return;
        }
        if (club.Boss is not { } boss)
        {
            club.Boss = new();
            Call(club.Boss, CreateId(context), _bossDefinition!, (long)_bossEnemyDefinition!.Health);
            return;
        }

        // A boss that was called while it rests meets nobody. In the morning the same one gets up, and the one before it is still the last.
        var timer = boss.BossTimer!;
        var hasStood = isAhead ? boss.Participants.Count > 0 : timer.TimeLeft(timer.StartTime, BossTimerState.Active) > 0;
        if (state == BossTimerState.Expired ? hasStood : boss.Participants.Count > 0)
        {
            club.GivePendingBossRewards();
            club.RecordPreviousBoss();
        }
        if (boss.IsDefeated != _isDefeated)
        {
            log.Warn(() => $"Provided defeated state {_isDefeated} mismatches the boss defeated state");
            return;
        }
        if (!boss.IsOver(_time)) return;
        if (!hasStood)
        {
            Call(boss, boss.Status!.Id, boss.BossDefinition!, boss.Status.MaxHealth);
            return;
        }

        context.SendTrustedCommand(new SendClubBossBattleSummaryTrustedCommand(
            club.ChatBrokerId, ClubBossSharedModelAnalytics.CreateSummary(club, _clubBossPointGain, _clubBossPointLoss)), false);
        MoveClub(club, boss.IsDefeated);
        Call(boss, CreateId(context), _bossDefinition!, (long)_bossEnemyDefinition!.Health);
    }

    void MoveClub(ClubSharedModel club, bool defeated)
    {
        var points = club.ClubBossPoints + (defeated ? _clubBossPointGain : -_clubBossPointLoss);
        if (_maxClubBossPoints != 0) points = System.Math.Min(points, _maxClubBossPoints);
        club.ClubBossPoints = System.Math.Max(points, 0);
        club.BossTier = _newBossTier;
    }

    /// <summary>The boss can be fought until it rests, and rests until the day begins anew.</summary>
    void Call(ClubBoss boss, Guid id, ClubBossDefinition definition, long health)
    {
        if (_nextDailyResetTime < _time)
            throw new InvalidOperationException("Next daily reset time stamp cannot be before current time");
        var timer = new StateTimer<BossTimerState>(
            _time,
            BossTimerState.Expired,
            (BossTimerState.Active, _nextDailyResetTime - _time - _bossCooldownDuration),
            (BossTimerState.Cooldown, _bossCooldownDuration));
        boss.Reset(id, health, definition, timer);
    }

    Guid CreateId(SharedCommandContext context) => ClubBoss.CreateId(context.SharedModelId, _time);
}
