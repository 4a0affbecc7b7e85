/*
 * Gives the inventory tests an item whose state can be set freely and a small inventory to hold
 * it. WithLimits hands the inventory a validator that compares new amounts with both bounds.
 */
namespace Corvel.Model.Tests.Rules;

/// <summary>A thing that equals every other of its name.</summary>
sealed record Thing(string Name) : IRechargingItem, IClaimableItem, IShouldBeRemovedAtZero, IBlackboardItem<string, string>
{
    public bool IsClaimable { get; init; }

    public bool ShouldBeRemovedAtZeroAmount { get; init; }

    public long RechargeAdjustmentTimestamp { get; set; }

    public string BlackboardCategory => Name;

    public string BlackboardKey => Name;

    public string? BlackboardValue { get; set; }

    public bool BlackboardToggle { get; set; }

    public bool Equals(Thing? other) => Name == other?.Name;

    /// <summary>
    /// Things equal by name need the same hash; with one hash for all of them, Equals alone tells
    /// them apart.
    /// </summary>
    public override int GetHashCode() => 0;
}

sealed class Bag() : BlackboardInventory<Thing, string, string>(4)
{
    public Bag WithLimits(long min, long max)
    {
        WithValidator(new Limits(min, max));
        return this;
    }

    sealed class Limits(long min, long max) : IExchangeValidator<Thing>
    {
        /// <summary>
        /// An amount above max is reported together with max: with limits 0 and 100, 105 gives
        /// Overflow and 100, while 100 itself passes.
        /// </summary>
        public ValidationResult ValidateSoftLimit(Thing? item, long currentAmount, long newAmount) =>
            newAmount > max ? new(ValidationStatus.Overflow, max, null) : ValidationResult.Ok;

        public ValidationResult ValidateHardLimit(Thing? item, long currentAmount, long newAmount) =>
            newAmount < min ? new(ValidationStatus.Underflow, min, null) : ValidationResult.Ok;
    }
}
