namespace Corvel.UI;

/// <summary>One generator: what has gathered in it, when it is full, and what its next level costs.</summary>
public sealed class ResourceGeneratorViewModel(
    ResourceGeneratorInstance generator, PlayerModel player, CommandPipeline pipeline, MetricPrefixFormatter metricPrefixFormatter, ILocalizationProvider localization) : IViewModel
{
    const int MaximumRewardsForUI = 3;

    static readonly Color DefaultDurationColor = new(1, 1, 1), FullDurationColor = new(1, 0, 0);

    List<ResourceGeneratorRewardViewModel> _rewards = [];
    (string Name, int Level) _known;
    string _lastSeen = "";

    public string GeneratorName => generator.Name;

    public int Level => generator.Level;

    GameDataContainer GameData => pipeline.GetGameData();

    ResourceGeneratorDefinition Definition => GameData.GetResourceGeneratorDefinition(generator.Name, generator.Level)!;

    // --- Its time ---

    public long ClaimTimestamp => generator.ClaimTimestamp;

    public long TimeSinceLastClaimInMilliseconds => pipeline.Time - ClaimTimestamp;

    TimeSpan Elapsed => TimeSpan.FromMilliseconds(TimeSinceLastClaimInMilliseconds);

    TimeSpan Duration => TimeSpan.FromMinutes(Definition.DurationInMinutes);

    /// <summary>How long it has been gathering.</summary>
    [BindingUpdateInterval(1)]
    public string DurationText
    {
        get
        {
            var gathered = Elapsed < Duration ? Elapsed : Duration;
            return $"{(int)gathered.TotalHours:D2}:{gathered.Minutes:D2}:{gathered.Seconds:D2}";
        }
    }

    public string TimeRemainingText => TimerFormatter.GetFormattedText(Duration - Elapsed, localization);

    [BindingUpdateInterval(1)]
    public Color DurationColor => Elapsed > Duration ? FullDurationColor : DefaultDurationColor;

    /// <summary>0 until it is full, and 1 from then on.</summary>
    public FixedPoint Progress => IsFull ? 1 : 0;

    [BindingUpdateInterval(1)]
    public bool IsFull => Duration > TimeSpan.Zero && Elapsed >= Duration;

    /// <summary>The part of the way until it is full.</summary>
    [BindingUpdateInterval(1)]
    public double Fill => Duration <= TimeSpan.Zero ? 0 : Math.Clamp(Elapsed / Duration, 0, 1);

    [BindingUpdateInterval(1)]
    public string StateText => IsFull ? localization.Get("ResourceGenerator.Tooltip.ResourcesFull") : localization.Get("ResourceGenerator.FullIn", TimeRemainingText);

    // --- What has gathered ---

    [BindingUpdateInterval(1)]
    public bool CanClaimRewards => CanClaim(out _);

    /// <summary>Why there is nothing to take yet.</summary>
    [BindingUpdateInterval(1)]
    public string WaitText
    {
        get
        {
            var wait = (ClaimTimestamp - pipeline.Time) / 1000.0 + Definition.ClaimDelayInSeconds;
            return wait > 0 ? localization.Get("ResourceGenerator.JustEmptied", Math.Ceiling(wait)) : localization.Get("ResourceGenerator.Empty");
        }
    }

    public bool CanClaim(out string error)
    {
        generator.UpdateTime(pipeline.Time);
        return generator.CanClaimRewards(pipeline.Time, GameData, out error);
    }

    /// <summary>A better level may make other things.</summary>
    public IReadOnlyList<ResourceGeneratorRewardViewModel> GetAllItems()
    {
        if (_known == (generator.Name, generator.Level)) return _rewards;
        _known = (generator.Name, generator.Level);
        return _rewards = [.. generator.Entries.Select(item => new ResourceGeneratorRewardViewModel(generator, item, Definition, pipeline, metricPrefixFormatter, localization))];
    }

    /// <summary>As many as a small place has room for.</summary>
    public IEnumerable<ResourceGeneratorRewardViewModel> GetRewardsForUI() =>
        GetAllItems().Where(reward => reward.ItemType != ItemType.LootDrop).Take(MaximumRewardsForUI);

    /// <summary>Everything, as a claim would give it now: trunks are open.</summary>
    public IEnumerable<GatheredItemViewModel> Gathered
    {
        get
        {
            var opener = new LootDropOpener(
                player.GachaModel, player.Seed.GenerateRandom(SeedCategoryType.BasicResourceGeneratorRewards, ResourceGeneratorInstance.RewardSeedId),
                autoSaveMissedPulls: false, player.AvailabilityResolver);
            return [.. GetAllItems().SelectMany(reward => reward.Open(opener))];
        }
    }

    /// <summary>Whether anything has been added or taken since this was last asked.</summary>
    public bool HasChanged()
    {
        var now = string.Join(' ', GetAllItems().Select(reward => reward.Amount));
        var changed = now != _lastSeen;
        _lastSeen = now;
        return changed;
    }

    // --- Its next level ---

    public bool HasNextLevel => GameData.GetResourceGeneratorDefinition(generator.Name, generator.Level + 1) is not null;

    public long UpgradeCost => (long)Definition.UpgradeCostAmount;

    public long UpgradeOwned => player.MainInventory.GetAmountWithDefinitionId(Definition.UpgradeCostItem!);

    public object[] UpgradeNumbers => [Math.Min(UpgradeOwned, UpgradeCost), UpgradeCost];

    public string UpgradeItem => Definition.UpgradeCostItem!;

    public double UpgradeProgress => UpgradeCost <= 0 ? 1 : Math.Min(1, (double)UpgradeOwned / UpgradeCost);
}
