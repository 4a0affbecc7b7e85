namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>
/// A generator that the player owns. It stores no amounts: what it holds follows from the time since each reward was last
/// taken, so a better level also counts for the time before the upgrade.
/// </summary>
public sealed class ResourceGeneratorInstance() : Inventory<RechargeableItem>(InitialCapacity), IViewModel, IAnalyzable
{
    public const string RewardSeedId = "Default";

    const int InitialCapacity = 10;
    const int MillisecondsToSecond = 1000;

    [JsonProperty("ClaimTimestamp")]
    long _claimTimestamp;

    ResourceGeneratorInstanceAnalytics? _analytics;

    public string Name { get; set; } = null!;

    public int Level { get; set; }

    /// <summary>Unix milliseconds of the claim before the last.</summary>
    public long LastClaimTimestamp { get; set; }

    /// <summary>Unix milliseconds of the last claim, or of the generator's making when there was none.</summary>
    [JsonIgnore]
    public long ClaimTimestamp
    {
        get => _claimTimestamp;
        set
        {
            LastClaimTimestamp = _claimTimestamp;
            _claimTimestamp = value;
        }
    }

    ResourceGeneratorRechargeInfoProvider? Recharge => (ResourceGeneratorRechargeInfoProvider?)RechargeInfoProvider;

    public void Initialize(ResourceGeneratorDefinition definition, IContentManager contentManager)
    {
        SetDefinition(definition, contentManager);
        WithAmountModifier(new RechargingAmountModifier<RechargeableItem>());
    }

    /// <summary>Takes name and level from content, and the rewards too where they are no longer the same.</summary>
    public void SetDefinition(ResourceGeneratorDefinition definition, IContentManager contentManager)
    {
        Name = definition.Name;
        Level = definition.Level;
        WithRechargeInfoProvider(new ResourceGeneratorRechargeInfoProvider(definition, contentManager));
        if (!IsValidRewards(definition, contentManager)) SetupRewards(definition, contentManager);
    }

    public void UpdateTime(long currentTimestamp) => Recharge?.UpdateTime(currentTimestamp);

    /// <summary>Brings back moments that a clock running ahead once set: nothing would be made for years.</summary>
    public void ForgetFutureClock(long currentTimestamp)
    {
        _claimTimestamp = System.Math.Min(_claimTimestamp, currentTimestamp);
        foreach (var reward in Entries)
            reward.RechargeAdjustmentTimestamp = System.Math.Min(reward.RechargeAdjustmentTimestamp, currentTimestamp);
    }

    public bool IsClaimOnCooldown(long currentTimestamp, IResourceGeneratorDefinitionProvider definitions) =>
        currentTimestamp < ClaimTimestamp + (long)GetDefinition(definitions).ClaimDelayInSeconds * MillisecondsToSecond;

    /// <summary>What a claim pays of this reward: no more than the generator can hold.</summary>
    public long GetStoredAmount(RechargeableItem reward) =>
        Recharge is { } recharge ? System.Math.Min(GetAmount(reward), recharge.GetCapacity(reward)) : 0;

    /// <param name="error">Empty when there is something to claim.</param>
    public bool CanClaimRewards(long currentTimestamp, IResourceGeneratorDefinitionProvider definitions, out string error)
    {
        error = IsClaimOnCooldown(currentTimestamp, definitions) ? "Resource Generator claim is on cooldown"
            : Entries.Any(item => GetAmount(item) > 0) ? ""
            : "Can't collect because there are no rewards to collect";
        return error == "";
    }

    /// <summary>Empties the generator. Loot drops come opened.</summary>
    public InventoryItemTransaction ClaimRewards(
        long currentTimestamp,
        IContentManager contentManager,
        IRandomModelProvider random,
        IGachaModel gacha,
        IModelManager modelManager,
        IAvailabilityResolverModel availabilityResolver)
    {
        if (!CanClaimRewards(currentTimestamp, contentManager.GetGameData(), out var error))
            throw new InvalidOperationException(error);

        var items = new List<InventoryItem>();
        foreach (var reward in Entries)
        {
            var amount = GetStoredAmount(reward);
            if (amount < 1) continue;
            Recharge!.SaveRechargeAdjustmentTimestamp(reward);
            var item = modelManager.Create<InventoryItem>();
            item.InitWithParams(reward.Id, contentManager);
            item.TrySetMergeable(item.ItemType is not (ItemType.Character or ItemType.Equipment));
            item.SetAmount(amount);
            items.Add(item);
        }
        ClaimTimestamp = currentTimestamp;

        var opener = new LootDropOpener(
            gacha,
            random.GenerateRandom(SeedCategoryType.BasicResourceGeneratorRewards, RewardSeedId),
            autoSaveMissedPulls: true,
            availabilityResolver);
        var rewards = new InventoryItemTransaction();
        foreach (var item in InventoryParser.OpenLootDrops(items, contentManager, opener, modelManager))
            rewards.Add(item, item.Amount);
        return rewards;
    }

    /// <param name="error">Empty when the payment is enough for the next level.</param>
    public bool CanUpgrade(IResourceGeneratorDefinitionProvider definitions, InventoryItemCollection payment, out string error)
    {
        error = FindObstacleToUpgrade(definitions, payment);
        return error == "";
    }

    public void Upgrade(IContentManager contentManager, InventoryItemCollection payment)
    {
        var definitions = contentManager.GetGameData();
        if (!CanUpgrade(definitions, payment, out var error)) throw new InvalidOperationException(error);

        var present = GetDefinition(definitions);
        var price = new InventoryItemTransaction();
        price.Add(payment.FindInventoryItem(present.UpgradeCostItem!)!, -(long)present.UpgradeCostAmount);
        payment.CommitTransaction(price);
        SetDefinition(definitions.GetResourceGeneratorDefinition(Name, Level + 1)!, contentManager);
    }

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new ResourceGeneratorInstanceAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }

    bool IsValidRewards(ResourceGeneratorDefinition definition, IContentManager contentManager)
    {
        var hoursById = GetHoursById(definition, contentManager);
        return hoursById.Count == Count
            && Entries.All(item => hoursById.TryGetValue(item.Id, out var hours) && item.HoursPerUnit == hours);
    }

    /// <summary>Rewards that were made before go on from where they are; new ones begin with the last claim.</summary>
    void SetupRewards(ResourceGeneratorDefinition definition, IContentManager contentManager)
    {
        var progress = Entries.ToDictionary(item => item.Id, item => item.RechargeAdjustmentTimestamp);
        Clear();
        foreach (var (id, hours) in GetHoursById(definition, contentManager))
            Add(new RechargeableItem(id, progress.GetValueOrDefault(id, ClaimTimestamp), hours), 0);
    }

    /// <summary>What is made at that level, in order. A group without a time makes nothing.</summary>
    static OrderedDictionary<string, int> GetHoursById(ResourceGeneratorDefinition definition, IContentManager contentManager)
    {
        var hoursById = new OrderedDictionary<string, int>();
        for (var group = 0; group < ResourceGeneratorDefinition.RewardTypeCount; group++)
        {
            if (definition.Timer(group) <= 0) continue;
            foreach (var item in definition.GetRewardType(group, contentManager).Entries)
                hoursById.TryAdd(item.DefinitionId, definition.Timer(group));
        }
        return hoursById;
    }

    string FindObstacleToUpgrade(IResourceGeneratorDefinitionProvider definitions, InventoryItemCollection payment)
    {
        if (definitions.GetResourceGeneratorDefinition(Name, Level) is not { } present)
            return $"Trying to upgrade resource generator '{Name}' Level {Level} but current level was not defined";
        if (definitions.GetResourceGeneratorDefinition(Name, Level + 1) is null)
            return $"Trying to upgrade resource generator '{Name}' Level {Level} but next level was not defined";
        if (payment.FindInventoryItem(present.UpgradeCostItem ?? "") is not { } item)
            return $"You do not have '{present.UpgradeCostItem}' item to upgrade resource generator";
        var held = payment.GetAmount(item);
        return present.UpgradeCostAmount > held
            ? $"Can't afford to upgrade resource generator: '{Name}' price {present.UpgradeCostAmount} you have {held}"
            : "";
    }

    ResourceGeneratorDefinition GetDefinition(IResourceGeneratorDefinitionProvider definitions) =>
        definitions.GetResourceGeneratorDefinition(Name, Level)
        ?? throw new InvalidOperationException($"There is no generator {Name} of level {Level}.");
}
