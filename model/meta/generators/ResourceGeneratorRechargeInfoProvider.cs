namespace Corvel.Model.ResourceGenerator;

/// <summary>The clock of a generator, and how fast it works at its present level.</summary>
public sealed class ResourceGeneratorRechargeInfoProvider : IRechargeInfoProvider<RechargeableItem>
{
    const long MillisecondsToHour = 3_600_000;
    const int MinutesToHour = 60;

    readonly ResourceGeneratorDefinition _definition;
    readonly Dictionary<string, long> _amounts;

    public ResourceGeneratorRechargeInfoProvider(ResourceGeneratorDefinition definition, IContentManager contentManager)
    {
        _definition = definition;
        _amounts = definition.GetAllRewards(contentManager).Entries.ToDictionary(item => item.DefinitionId, item => item.Amount);
    }

    /// <summary>Unix milliseconds; while it is 0, nothing has been made.</summary>
    public long CurrentTimestamp { get; private set; }

    public void UpdateTime(long currentTimestamp) => CurrentTimestamp = currentTimestamp;

    public bool IsRechargeEnabled(RechargeableItem item) => true;

    public long GetRechargeRateMillisecondsPerUnit(RechargeableItem item)
    {
        var amount = _amounts.GetValueOrDefault(item.Id);
        if (item.HoursPerUnit == 0) throw new InvalidOperationException("Timer is 0 for " + item.Id);
        if (amount == 0) throw new InvalidOperationException("Increase per is 0 for " + item.Id);
        return System.Math.Max(1, (long)((FixedPoint)(item.HoursPerUnit * MillisecondsToHour) / amount));
    }

    /// <summary>How much of the item the generator can hold.</summary>
    public long GetCapacity(RechargeableItem item)
    {
        var hours = (FixedPoint)_definition.DurationInMinutes / MinutesToHour;
        var amountPerHour = (FixedPoint)_amounts.GetValueOrDefault(item.Id) / item.HoursPerUnit;
        return System.Math.Max(1, (long)(hours * amountPerHour));
    }

    /// <summary>Takes all whole units; the one that is under way goes on.</summary>
    public void SaveRechargeAdjustmentTimestamp(RechargeableItem item) => item.RechargeAdjustmentTimestamp =
        CurrentTimestamp - (CurrentTimestamp - item.RechargeAdjustmentTimestamp) % GetRechargeRateMillisecondsPerUnit(item);
}
