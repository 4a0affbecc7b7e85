namespace Corvel.Model.Ged.Shop;

/// <summary>A battle pass with its milestones, the nearest first.</summary>
public readonly struct BattlepassData : IEquatable<BattlepassData>
{
    public BattlepassData(BattlepassDefinition definition, IReadOnlyList<BattlepassMilestoneDefinition> milestones)
    {
        Definition = definition;
        Milestones = milestones;
    }

    public BattlepassDefinition Definition { get; }

    public IReadOnlyList<BattlepassMilestoneDefinition> Milestones { get; }

    public string Id => Definition.Id;

    public string Category => Definition.BattlepassCategory;

    public string CurrencyToFollow => Definition.CurrencyToFollow;

    public bool IsRecurring => Definition.RecurringType != ProductRecurringType.NotRecurring;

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
            if (progress < milestone.RequiredCurrencyAmount) return false;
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
        var id = Id;
        return Milestones.All(milestone => BattlepassHelper.IsMilestoneCompleted(battlepassModel, id, milestone));
    }

    public bool Equals(BattlepassData other) =>
        ReferenceEquals(Definition, other.Definition) && ReferenceEquals(Milestones, other.Milestones);

    public override bool Equals(object? obj) => obj is BattlepassData other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(Definition, Milestones);

    public static bool operator ==(BattlepassData left, BattlepassData right) => left.Equals(right);

    public static bool operator !=(BattlepassData left, BattlepassData right) => !left.Equals(right);

    bool IsOpen(BattlepassMilestoneRewardData reward, IBattlepassModel battlepassModel) =>
        !reward.IsEmpty && !battlepassModel.IsMilestoneRewardClaimed(Id, reward.CollectionId);
}
