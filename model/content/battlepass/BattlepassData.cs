/*
 * Joins a battle pass definition with its milestones and answers questions about the player's
 * standing on it. The struct holds content only; claims, premium state and progress come in as
 * arguments on each call. Whether the pass recurs decides its timer, its reset time and whether it
 * can be completed.
 */
namespace Corvel.Model.Ged.Shop;

/// <summary>A battle pass with its milestones, the nearest first.</summary>
public readonly record struct BattlepassData(
    BattlepassDefinition Definition, IReadOnlyList<BattlepassMilestoneDefinition> Milestones)
{
    public string Id => Definition.Id;

    public string Category => Definition.BattlepassCategory;

    public string CurrencyToFollow => Definition.CurrencyToFollow;

    public bool IsRecurring => Definition.RecurringType != ProductRecurringType.NotRecurring;

    /// <summary>
    /// An end date of 0 means no end, so a pass that does not recur then shows no timer.
    /// </summary>
    public bool HasTimer => IsRecurring || Definition.EndDate != 0;

    public string TimerTextLocalizationId => IsRecurring ? "Generic.Label.Timer.Reset" : "Generic.Label.Expiration";

    /// <summary>When the pass starts over or, if it does not, when it ends.</summary>
    public long GetResetTimestamp(IBattlepassModel battlepassModel) =>
        IsRecurring ? battlepassModel.GetResetTimestamp(Id) : Definition.EndDate;

    public bool HasClaimableRewards(
        IBattlepassModel battlepassModel, IAvailabilityResolverModel resolver, InventoryItemCollection inventory, long time)
    {
        if (!resolver.IsDefinitionAvailable(Definition, time)) return false;
        var progress = inventory.GetAmountWithDefinitionId(CurrencyToFollow);
        var premiumUnlocked = battlepassModel.IsPremiumRewardUnlocked(Id);
        foreach (var milestone in Milestones)
        {
            // Milestones must be in ascending order for this early exit. With progress 50 and
            // milestones at 10, 40 and 60, the first two are checked and the loop ends at 60; an
            // unsorted list could hide a reward that is ready.
            if (progress < milestone.RequiredCurrencyAmount) return false;
            // A free reward counts for everyone, a premium one only once premium is unlocked.
            if (IsOpen(milestone.FreeReward, battlepassModel)
                || (premiumUnlocked && IsOpen(milestone.PremiumReward, battlepassModel)))
                return true;
        }
        return false;
    }

    /// <summary>A pass that starts over is never done.</summary>
    public bool IsCompleted(IBattlepassModel battlepassModel)
    {
        if (IsRecurring) return false;
        // A lambda in a struct cannot capture this, so the id is copied to a local first.
        var id = Id;
        // All is true for an empty list, so a pass without milestones that does not recur counts
        // as completed.
        return Milestones.All(milestone => BattlepassHelper.IsMilestoneCompleted(battlepassModel, id, milestone));
    }

    /// <summary>
    /// An empty reward is never open, and the test comes first because its CollectionId is null.
    /// </summary>
    bool IsOpen(BattlepassMilestoneRewardData reward, IBattlepassModel battlepassModel) =>
        !reward.IsEmpty && !battlepassModel.IsMilestoneRewardClaimed(Id, reward.CollectionId);
}
