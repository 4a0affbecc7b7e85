namespace Corvel.Model.Shop;

/// <summary>How far the player is with each battle pass.</summary>
public interface IBattlepassModel : IModel
{
    void MarkCollectionAsClaimed(string battlepassId, string rewardCollectionId);

    /// <summary>Starts the pass over: nothing is claimed, and the premium rewards must be earned again.</summary>
    void ResetBattlepass(string battlepassId, long resetTime);

    bool IsMilestoneRewardClaimed(string battlePassId, string rewardCollectionId);

    /// <summary>0 when none is set.</summary>
    long GetResetTimestamp(string battlepassId);

    void SetResetTimestamp(string battlepassId, long timestamp);

    bool IsPremiumRewardUnlocked(string battlepassId);

    /// <summary>From when logins in a row count; the start of the pass when nothing else is set.</summary>
    long GetRegularityStartTimestamp(string battlepassId, long battlepassStartTimestamp);

    void SetRegularityStartTimestamp(string battlepassId, long battlepassStartTimestamp);

    void SetPremiumRewardUnlocked(string battlepassId, bool newValue);

    bool ContainsBattlepassData(string battlepassId);

    void ClearBattlepassData(string battlepassId);
}
