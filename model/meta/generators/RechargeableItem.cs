namespace Corvel.Model.ResourceGenerator;

/// <summary>A reward that a generator makes little by little. There is one for each id.</summary>
public sealed class RechargeableItem : IRechargingItem, IEquatable<RechargeableItem>, IViewModel
{
    public RechargeableItem()
    {
    }

    public RechargeableItem(string id, long currentTimestamp, int hoursPerUnit)
    {
        Id = id;
        RechargeAdjustmentTimestamp = currentTimestamp;
        HoursPerUnit = hoursPerUnit;
    }

    public string Id { get; set; } = "";

    /// <summary>The hours in which the amounts of its group are made.</summary>
    public int HoursPerUnit { get; set; }

    public long RechargeAdjustmentTimestamp { get; set; }

    public bool Equals(RechargeableItem? other) => other?.Id == Id;

    public override bool Equals(object? obj) => Equals(obj as RechargeableItem);

    public override int GetHashCode() => Id.GetFnv1aHashCode();
}
