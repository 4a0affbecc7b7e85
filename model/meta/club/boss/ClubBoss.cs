namespace Corvel.Model.Club;

using System.Buffers.Binary;
using Newtonsoft.Json;

/// <summary>
/// The boss that a whole club fights: what is left of it, until when it stands, and who has done what to it. It is reset in
/// place for each new day. Whoever has used up the tries or comes too late is refused by the screens, not here.
/// </summary>
public sealed class ClubBoss
{
    const long OneMinute = 60_000;

    [JsonProperty("Participants")]
    [AlsoReadAs("_participants")]
    List<ClubBossParticipant> _participants = [];

    [JsonProperty("Log")]
    [AlsoReadAs("_log")]
    List<ClubBossLogEntry> _log = [];

    [JsonProperty("Timer")]
    [AlsoReadAs("_clubBossTimer")]
    [JsonConverter(typeof(AsTypeJsonConverter<StateTimer<BossTimerState>>))]
    IStateTimer<BossTimerState>? _clubBossTimer;

    /// <summary>Null before the first reset, like definition and timer.</summary>
    public ClubBossStatus? Status { get; set; }

    public ClubBossDefinition? BossDefinition { get; set; }

    [JsonIgnore]
    public IStateTimer<BossTimerState>? BossTimer => _clubBossTimer;

    /// <summary>Whoever did the most damage comes first.</summary>
    [JsonIgnore]
    public IReadOnlyList<ClubBossParticipant> Participants => _participants;

    [JsonIgnore]
    public IReadOnlyList<ClubBossLogEntry> Log => _log;

    [JsonIgnore]
    public bool IsDefeated => Status is { TimesKilled: > 0 };

    /// <summary>The id of the boss that a club gets at that time: every copy of the club finds the same.</summary>
    public static Guid CreateId(Guid clubId, long resetTime)
    {
        var bytes = clubId.ToByteArray();
        var end = bytes.AsSpan(sizeof(long));
        BinaryPrimitives.WriteInt64LittleEndian(end, BinaryPrimitives.ReadInt64LittleEndian(end) ^ resetTime);
        return new Guid(bytes);
    }

    /// <summary>Makes it a new boss whom nobody has fought.</summary>
    public void Reset(Guid id, long health, ClubBossDefinition bossDefinition, IStateTimer<BossTimerState> bossTimer)
    {
        health.ThrowIfNotPositive(nameof(health));
        bossTimer.ThrowIfNull(nameof(bossTimer));
        bossDefinition.ThrowIfNull(nameof(bossDefinition));
        Status = new() { Id = id, StartTime = bossTimer.StartTime, Health = health, MaxHealth = health };
        BossDefinition = bossDefinition;
        _clubBossTimer = bossTimer;
        _participants = [];
        _log = [];
    }

    public ClubBossParticipant? GetClubBossParticipant(Guid publicId) =>
        _participants.Find(participant => participant.PublicId == publicId);

    /// <summary>Its day has ended, or it was called for a later one, by a device whose clock ran ahead.</summary>
    public bool IsOver(long time) => _clubBossTimer is not { } timer || timer.TimeExpired(time) || IsAhead(time);

    /// <summary>Nobody could harm it before its day begins. Members' clocks are never quite the same.</summary>
    public bool IsAhead(long time) => _clubBossTimer?.StartTime > time + OneMinute;

    public bool IsOnCooldown(long time) => _clubBossTimer?.CurrentState(time) == BossTimerState.Cooldown;

    /// <summary>The damage as a share of the boss's full health.</summary>
    public FixedPoint PlayerDamagePerBossHealth(FixedPoint damage) => Status!.MaxHealth == 0
        ? throw new ArgumentException("MaxHealth cannot be zero since you cannot divide by zero")
        : damage / new FixedPoint(Status.MaxHealth);

    // --- A fight, from the choice of a team to its end ---

    public void StartBattle(Guid publicId)
    {
        var participant = GetClubBossParticipant(publicId);
        if (participant is null) _participants.Add(participant = new() { PublicId = publicId });
        participant.IsInBattle = true;
        participant.LastDamage = 0;
    }

    /// <summary>Spends a try.</summary>
    public void IncreaseParticipantBattleCount(Guid publicId, ILoggingService? logger)
    {
        if (FindFighting(publicId, logger) is { } participant) participant.BattleCount++;
    }

    /// <summary>Books what a member did. A boss that falls gets up with its full health; damage beyond its health is lost.</summary>
    public void EndBattle(Guid publicId, long time, long damage, ILoggingService? logger)
    {
        damage.ThrowIfNegative(nameof(damage));
        if (GetClubBossParticipant(publicId) is not null && time < Status!.StartTime)
        {
            logger?.Error(() => $"Battle end time {time} is before the boss was created");
            return;
        }
        if (FindFighting(publicId, logger) is not { } participant) return;

        participant.IsInBattle = false;
        participant.BestDamage = System.Math.Max(participant.BestDamage, damage);
        participant.LastDamage = damage;
        participant.TotalDamage += damage;
        _participants = [.. _participants.OrderByDescending(other => other.TotalDamage)];
        _log.Add(new(publicId, time, damage));

        Status!.Health = System.Math.Max(Status.Health - damage, 0);
        if (Status.Health == 0)
        {
            Status.Health = Status.MaxHealth;
            Status.TimesKilled++;
        }
        Status.OnCooldown = IsOnCooldown(time);
    }

    ClubBossParticipant? FindFighting(Guid publicId, ILoggingService? logger)
    {
        var participant = GetClubBossParticipant(publicId);
        if (participant is { IsInBattle: true }) return participant;
        logger?.Error(() => participant is null
            ? $"Participant {publicId} not found in participants"
            : $"Participant {publicId} has not started battle");
        return null;
    }
}
