/*
 * Stores a player's state for each battle pass in four dictionaries keyed by pass id: claimed
 * rewards, reset time, start of the login count and premium unlock. An entry appears only when
 * something is set, and the getters supply a default where it is missing. Having any entry is what
 * marks a pass as known, which the commands that begin and clean up passes rely on. The model also
 * hands out its analytics view, which works on copies of the claims.
 */
namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <inheritdoc cref="IBattlepassModel" />
public sealed class BattlepassModel : Orlend.Sdk.ModelFramework.Model, IBattlepassModel, IAnalyzable
{
    /// <summary>
    /// Maps a pass id to the ids of its claimed reward collections. As the values are sets, marking
    /// the same collection twice changes nothing.
    /// </summary>
    [JsonProperty("_claimedMilestoneRewards")]
    Dictionary<string, HashSet<string>> _claimedMilestoneRewards = [];

    [JsonProperty("_resetTimeStamps")]
    Dictionary<string, long> _resetTimeStamps = [];

    /// <summary>
    /// In Unix milliseconds, as BattlepassHelper converts it from that unit to a date.
    /// </summary>
    [JsonProperty("_regularityCheckStartTime")]
    Dictionary<string, long> _regularityCheckStartTime = [];

    [JsonProperty("_unlockedPremiumRewards")]
    Dictionary<string, bool> _unlockedPremiumRewards = [];

    BattlepassModelAnalytics? _analytics;
    /// <summary>
    /// Set by IgnoreAnalyticsForOneCommand and used up by the next GetAnalyticsView.
    /// </summary>
    bool _silenceAnalyticsOnce;

    public void MarkCollectionAsClaimed(string battlepassId, string rewardCollectionId)
    {
        if (!_claimedMilestoneRewards.TryGetValue(battlepassId, out var claimed))
            _claimedMilestoneRewards[battlepassId] = claimed = [];
        claimed.Add(rewardCollectionId);
    }

    public void ResetBattlepass(string battlepassId, long resetTime)
    {
        // The set is emptied but its key stays, so ContainsBattlepassData still returns true after
        // a reset.
        _claimedMilestoneRewards.GetValueOrDefault(battlepassId)?.Clear();
        // Without unlocked premium rewards the login count keeps its old start, so the days so far
        // carry over into the next cycle. The flag must be read before it is set to false below.
        if (!IsPremiumRewardUnlocked(battlepassId)) return;
        _regularityCheckStartTime[battlepassId] = resetTime;
        _unlockedPremiumRewards[battlepassId] = false;
    }

    public bool IsMilestoneRewardClaimed(string battlePassId, string rewardCollectionId) =>
        _claimedMilestoneRewards.GetValueOrDefault(battlePassId)?.Contains(rewardCollectionId) == true;

    public long GetResetTimestamp(string battlepassId) => _resetTimeStamps.GetValueOrDefault(battlepassId);

    public void SetResetTimestamp(string battlepassId, long timestamp) => _resetTimeStamps[battlepassId] = timestamp;

    public bool IsPremiumRewardUnlocked(string battlepassId) => _unlockedPremiumRewards.GetValueOrDefault(battlepassId);

    public long GetRegularityStartTimestamp(string battlepassId, long battlepassStartTimestamp) =>
        _regularityCheckStartTime.GetValueOrDefault(battlepassId, battlepassStartTimestamp);

    public void SetRegularityStartTimestamp(string battlepassId, long battlepassStartTimestamp) =>
        _regularityCheckStartTime[battlepassId] = battlepassStartTimestamp;

    public void SetPremiumRewardUnlocked(string battlepassId, bool newValue) => _unlockedPremiumRewards[battlepassId] = newValue;

    /// <summary>
    /// One entry in any of the four dictionaries is enough, even an empty set or a premium flag
    /// that is false.
    /// </summary>
    public bool ContainsBattlepassData(string battlepassId) =>
        _claimedMilestoneRewards.ContainsKey(battlepassId)
        || _resetTimeStamps.ContainsKey(battlepassId)
        || _regularityCheckStartTime.ContainsKey(battlepassId)
        || _unlockedPremiumRewards.ContainsKey(battlepassId);

    /// <summary>
    /// All four entries must go: a leftover would keep ContainsBattlepassData true, and
    /// CleanExpiredBattlepassesCommand would handle the ended pass again on each run.
    /// </summary>
    public void ClearBattlepassData(string battlepassId)
    {
        _claimedMilestoneRewards.Remove(battlepassId);
        _resetTimeStamps.Remove(battlepassId);
        _regularityCheckStartTime.Remove(battlepassId);
        _unlockedPremiumRewards.Remove(battlepassId);
    }

    /// <summary>Brings back moments that a clock running ahead once set: the pass would not start over for years.</summary>
    /// <param name="nextReset">The coming reset, counted from now.</param>
    public void ForgetFutureClock(string battlepassId, long nextReset, long now)
    {
        // Only moves the time back: with nextReset 2000, a stored 5000 becomes 2000 and 1500
        // stays. An unset time reads as 0 and so gets no entry.
        if (GetResetTimestamp(battlepassId) > nextReset) _resetTimeStamps[battlepassId] = nextReset;
        // The fallback 0 keeps a missing start from looking like a future one, so no entry is made
        // for it.
        if (GetRegularityStartTimestamp(battlepassId, 0) > now) _regularityCheckStartTime[battlepassId] = now;
    }

    /// <summary>
    /// The sets are copied too, so later claims don't alter a copy that the analytics compares with
    /// the present state.
    /// </summary>
    public IReadOnlyDictionary<string, IReadOnlySet<string>> GetCopyOfClaimedMilestones() =>
        _claimedMilestoneRewards.ToDictionary(pass => pass.Key, pass => (IReadOnlySet<string>)pass.Value.ToHashSet());

    public void IgnoreAnalyticsForOneCommand() => _silenceAnalyticsOnce = true;

    public IEmitsRecords GetAnalyticsView()
    {
        // The view is made on first request and then reused until DeleteAnalyticsView. If
        // silenced, this one call returns an empty view and leaves the kept one untouched.
        if (!_silenceAnalyticsOnce) return _analytics ??= new BattlepassModelAnalytics(this);
        _silenceAnalyticsOnce = false;
        return new EmptyAnalytics<BattlepassModel>(this, unchecked((int)RefId));
    }

    public void DeleteAnalyticsView()
    {
        // The view is marked expired before it is dropped, for holders that still have it; the
        // next request builds a new one.
        _analytics?.SetExpired();
        _analytics = null;
    }
}
