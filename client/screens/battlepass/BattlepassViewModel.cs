namespace Corvel.UI.Battlepass;

/// <summary>One pass with its path, and the tabs that lead to the others.</summary>
public sealed class BattlepassViewModel : IViewModel
{
    readonly PlayerModel _player;
    readonly ShopDataContainer _shopData;
    readonly ICommandPipeline _commandPipeline;
    readonly ILocalizationProvider _texts;
    readonly Dictionary<BattlepassMilestoneDataType, IBattlepassMilestoneDataProvider> _milestoneProgresses;
    string _category = "";

    public BattlepassViewModel(PlayerModel player, ShopDataContainer shopData, ICommandPipeline commandPipeline, ILocalizationProvider texts)
    {
        (_player, _shopData, _commandPipeline, _texts) = (player, shopData, commandPipeline, texts);
        _milestoneProgresses = new()
        {
            [BattlepassMilestoneDataType.Default] = new DefaultMilestoneDataProvider(player.MainInventory, shopData),
            [BattlepassMilestoneDataType.ChapterProgress] = new ChapterRewardsMilestoneDataProvider(Content.GetStoryProvider(), player.StoryProgressModel),
        };
        SelectFirst();
    }

    /// <summary>None while no season is running.</summary>
    public BattlepassData? Pass { get; private set; }

    public bool HasPass => Pass is not null;

    public BattlepassDefinition? Definition => Pass?.Definition;

    /// <summary>How one climbs it.</summary>
    public string InfoText =>
        Definition is { } pass ? _texts.Get(pass.InfoDescriptionLocalizationId, pass.RequiredRegularityInDays, pass.CustomRecurringCycleInDays) : "";

    // --- Tabs ---

    public IReadOnlyList<TabViewModel> Categories { get; private set; } = [];

    public bool HasMultipleCategories => Categories.Count > 1;

    /// <summary>The passes of the category, if there are several.</summary>
    public IReadOnlyList<TabViewModel> SubNavigations { get; private set; } = [];

    public bool CategoryHasSubNavigations => SubNavigations.Count > 0;

    // --- The path ---

    public IReadOnlyList<BattlepassMilestoneViewModel> Milestones { get; private set; } = [];

    public BattlepassMilestoneViewModel? NextMilestone => Milestones.FirstOrDefault(milestone => !milestone.IsMilestoneReached);

    public BattlepassMilestoneViewModel? LastReachedMilestone => Milestones.TakeWhile(milestone => milestone.IsMilestoneReached).LastOrDefault();

    /// <summary>From 0 to 1; 1 when the last one is reached.</summary>
    public float CurrentMilestoneProgress => MilestoneDataProvider?.GetProgressBetweenMilestones(LastReachedMilestone?.Definition, NextMilestone?.Definition) ?? 0;

    long CurrentBattleCurrency => Pass is { } pass ? _player.MainInventory.GetAmountWithDefinitionId(pass.CurrencyToFollow) : 0;

    /// <summary>Such as "436/480"; the last milestone twice when all are reached.</summary>
    public string BattlepassProgressText
    {
        get
        {
            if (Milestones.Count == 0) return "";
            var wanted = (NextMilestone ?? Milestones[^1]).Definition.RequiredCurrencyAmount;
            return $"{GroupedNumber.Write(NextMilestone is null ? wanted : CurrentBattleCurrency)}/{GroupedNumber.Write(wanted)}";
        }
    }

    public string SelectedBattlePassCurrencyIcon => Pass is { } pass ? Content.GetItemIconPath(pass.CurrencyToFollow, ItemType.Currency)! : "";

    /// <summary>Some paths have one side alone.</summary>
    public bool HasPremiumRewards => Milestones.Any(milestone => milestone.HasPremiumRewards);

    public long SelectedPassResetTimestamp => Pass?.GetResetTimestamp(_player.BattlepassModel) ?? 0;

    public bool HasTimer => Pass?.HasTimer == true;

    // --- Days in a row ---

    public bool PlayerHasUnlockedPremiumRewards => Pass is { } pass && _player.BattlepassModel.IsPremiumRewardUnlocked(pass.Id);

    public int RequiredRegularityCount => Definition?.RequiredRegularityInDays ?? 0;

    public int CurrentRegularityCount =>
        Definition is not { } pass ? 0
        : PlayerHasUnlockedPremiumRewards ? pass.RequiredRegularityInDays
        : BattlepassHelper.GetCurrentRegularityCount(_player.LoginModel, _player.BattlepassModel, pass);

    public bool IsWaitingForDays => HasPremiumRewards && !PlayerHasUnlockedPremiumRewards;

    public bool IsGoldenSideOpen => HasPremiumRewards && PlayerHasUnlockedPremiumRewards;

    public bool HasOneSide => HasPass && !HasPremiumRewards;

    /// <summary>One for each day in a row; where days do not count, one for each milestone.</summary>
    public IEnumerable<BattlepassLampViewModel> Lamps => HasPremiumRewards
        ? Enumerable.Range(0, RequiredRegularityCount).Select(day => new BattlepassLampViewModel(day < CurrentRegularityCount))
        : Milestones.Select(milestone => new BattlepassLampViewModel(milestone.IsMilestoneReached));

    // --- What waits ---

    public int ClaimableCount => Milestones.Sum(milestone => milestone.Rewards.Count(reward => reward.IsClaimable));

    public bool HasAnyClaimableRewards => ClaimableCount > 0;

    /// <summary>At the foot, in the place of the button. A path with one side says the same at its head.</summary>
    public bool ShowsAdvice => HasPremiumRewards && !HasAnyClaimableRewards;

    IBattlepassMilestoneDataProvider? MilestoneDataProvider => Definition is { } pass ? _milestoneProgresses[pass.MilestoneDataType] : null;

    IContentManager Content => _commandPipeline.ContentManager!;

    /// <summary>Shows the first category with its first pass, as after one has ended.</summary>
    public void SelectFirst() => SelectBattlepassCategory(
        BattlepassHelper.GetAllAvailableBattlepassCategories(_shopData, _player.AvailabilityResolver, _commandPipeline.Time) is [var first, ..] ? first : "");

    public void SelectBattlepassCategory(string category) => Select(category, GetPasses(category) is [var first, ..] ? first : null);

    /// <summary>Shows that pass among the others of its category.</summary>
    public void SelectActiveBattlepass(BattlepassData pass) => Select(string.IsNullOrEmpty(pass.Category) ? pass.Id : pass.Category, pass);

    /// <summary>Looks again at what the player has, and what waits behind the tabs.</summary>
    public void Refresh() => Select(_category, Pass);

    void Select(string category, BattlepassData? selected)
    {
        (_category, Pass) = (category, selected);
        Categories =
        [
            .. BattlepassHelper.GetAllAvailableBattlepassCategories(_shopData, _player.AvailabilityResolver, _commandPipeline.Time)
                .Select(id => CreateNavigationViewModel(id, GetPasses(id), id == category)),
        ];
        var passes = GetPasses(category);
        SubNavigations = passes.Count > 1 ? [.. passes.Select(pass => CreateNavigationViewModel(pass.Id, [pass], pass.Id == selected?.Id))] : [];
        Milestones = selected is { } path ? [.. CreateMilestones(path)] : [];
    }

    IEnumerable<BattlepassMilestoneViewModel> CreateMilestones(BattlepassData pass)
    {
        var next = pass.Milestones.FirstOrDefault(
            milestone => !BattlepassHelper.IsMilestoneReached(_player.MainInventory, pass.Definition, milestone.RequiredCurrencyAmount));
        return pass.Milestones.Select(milestone => new BattlepassMilestoneViewModel(milestone, pass.Definition, MilestoneDataProvider!, milestone == next, _player, Content));
    }

    IReadOnlyList<BattlepassData> GetPasses(string category) =>
        BattlepassHelper.GetAvailableBattlepassesWithCategory(_shopData, category, _player.AvailabilityResolver, _commandPipeline.Time);

    /// <summary>A category has no name of its own, unless a pass stands for itself.</summary>
    TabViewModel CreateNavigationViewModel(string id, IReadOnlyList<BattlepassData> passes, bool isSelected) => passes is [{ } pass] && pass.Id == id
        ? new(id, pass.Definition.TitleLocalizationId, isSelected, CountClaimable(passes))
        : new(id, "", isSelected, CountClaimable(passes), BattlepassHelper.GetBattlepassIcon(_shopData, id));

    int CountClaimable(IEnumerable<BattlepassData> passes) => (
        from pass in passes
        from milestone in pass.Milestones
        from reward in new[] { milestone.FreeReward, milestone.PremiumReward }
        where BattlepassHelper.IsMilestoneRewardClaimable(pass.Definition, reward, _player.BattlepassModel, _player.MainInventory, milestone.RequiredCurrencyAmount)
        select reward).Count();
}

/// <summary>A lamp that is lit for something done.</summary>
public sealed record BattlepassLampViewModel(bool IsLit) : IViewModel
{
    public string PicturePath => IsLit ? "map/MarketLane-Lamp-Lit" : "map/MarketLane-Lamp-Night";
}
