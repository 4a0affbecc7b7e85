namespace Corvel.Model.Club;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>
/// Binds the player to the boss of one club: until that boss is over, no other club's boss can be fought. Whoever changes
/// clubs does not get new tries.
/// </summary>
public sealed class ClubBossBattleTokenModel
{
    [JsonProperty("Timer")]
    [AlsoReadAs("_battleTokenTimer")]
    [JsonConverter(typeof(AsTypeJsonConverter<StateTimer<BossBattleTokenTimerState>>))]
    IStateTimer<BossBattleTokenTimerState>? _battleTokenTimer;

    public Guid ClubId { get; set; }

    public ClubBossBattleTokenModel()
    {
    }

    public ClubBossBattleTokenModel(Guid clubId, long currentTime, long duration)
    {
        currentTime.ThrowIfNegative(nameof(currentTime));
        duration.ThrowIfNegative(nameof(duration));
        ClubId = clubId;
        _battleTokenTimer = new StateTimer<BossBattleTokenTimerState>(
            currentTime, BossBattleTokenTimerState.Expired, (BossBattleTokenTimerState.Active, duration));
    }

    /// <summary>Also when the device's clock ran ahead as the token was made.</summary>
    public bool TimerHasExpired(long time) =>
        _battleTokenTimer is { } timer && (timer.CurrentState(time) == BossBattleTokenTimerState.Expired || timer.StartTime > time);

    /// <summary>In milliseconds.</summary>
    public long GetTimeLeft(long currentTime) => _battleTokenTimer!.TimeLeft(currentTime, BossBattleTokenTimerState.Active);

    /// <summary>Hours and minutes, such as 01:30.</summary>
    public string PrintTimeLeft(long currentTime)
    {
        var left = TimeSpan.FromSeconds(GetTimeLeft(currentTime) / 1000);
        return string.Create(CultureInfo.InvariantCulture, $"{left.Hours:D2}:{left.Minutes:D2}");
    }
}
