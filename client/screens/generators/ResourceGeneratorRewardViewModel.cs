namespace Corvel.UI;

/// <summary>One thing that a generator makes, and how much of it has gathered.</summary>
public sealed class ResourceGeneratorRewardViewModel(
    ResourceGeneratorInstance generator, RechargeableItem item, ResourceGeneratorDefinition definition,
    CommandPipeline pipeline, MetricPrefixFormatter metricPrefixFormatter, ILocalizationProvider localization) : IViewModel
{
    public string RewardId => item.Id;

    public ItemType ItemType { get; } = pipeline.GetItemTypeWithDefinitionId(item.Id);

    /// <summary>The clock of a generator stands still between two commands.</summary>
    public long Amount
    {
        get
        {
            generator.UpdateTime(pipeline.Time);
            return generator.GetStoredAmount(item);
        }
    }

    /// <summary>How much comes in which time: few things come every hour.</summary>
    public string IncreaseAmountText
    {
        get
        {
            var amount = metricPrefixFormatter.Truncate3MainDigits(definition.GetRewardAmount(item.Id, pipeline.ContentManager!));
            return item.HoursPerUnit == 1
                ? $"+{amount}/{localization.Get("ResourceGenerator.MetricIncreaseText")}"
                : localization.Get("ResourceGenerator.IncreaseEvery", amount, item.HoursPerUnit);
        }
    }

    /// <summary>The thing itself, or what lies in it once it is there.</summary>
    public IEnumerable<GatheredItemViewModel> Open(LootDropOpener opener)
    {
        var gathered = new InventoryItem();
        gathered.InitWithParams(item.Id, pipeline.ContentManager!);
        gathered.SetAmount(Amount);
        IEnumerable<InventoryItem> things = ItemType == ItemType.LootDrop && gathered.Amount > 0
            ? InventoryParser.OpenLootDrop(gathered, pipeline.ContentManager!, opener, null)
            : [gathered];
        return things.Select(thing => new GatheredItemViewModel(thing, IncreaseAmountText));
    }
}

/// <summary>What lies in a generator, and how fast more of it comes.</summary>
public sealed record GatheredItemViewModel(InventoryItem Item, string IncreaseAmountText) : IViewModel;
