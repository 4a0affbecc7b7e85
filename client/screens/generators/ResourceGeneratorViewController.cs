namespace Corvel.UI;

/// <summary>Here the player empties the wireless that gives.</summary>
public sealed class ResourceGeneratorViewController : CorvelViewControllerBase
{
    const float RefreshInterval = 1;

    [Inject] MetricPrefixFormatter _metricPrefixFormatter = null!;
    [Inject] CorvelMobileNotificationsManager _notificationsManager = null!;

    ResourceGeneratorRootViewModel? _viewModel;
    float _sinceRefresh;

    /// <summary>What has been paid for is there before the player looks.</summary>
    public override Task InitializeAsync()
    {
        foreach (var generator in Player.ResourceGenerator.GetGenerators())
            if (generator.CanUpgrade(CommandPipeline.GetGameData(), Player.MainInventory, out _))
                CommandPipeline.ExecuteCommand(new UpgradeResourceGeneratorCommand(Player, generator.Name));
        OverrideViewModel(_viewModel = new(Player, CommandPipeline, _metricPrefixFormatter, Localization));
        return base.InitializeAsync();
    }

    public void ExecuteClaimDailyRewardClientCommand(ClaimDailyRewardClientCommand command)
    {
        Tooltips?.CloseAllTooltips();
        var generator = _viewModel!.GetGeneratorViewModel(command.GeneratorName)!;
        if (!generator.CanClaim(out var error))
        {
            Log.Warn(() => $"Can't claim rewards yet: {error}");
            Toast?.Show(generator.WaitText);
            return;
        }
        var gathered = generator.Gathered.Select(thing => thing.Item).Where(item => item.Amount > 0)
            .Select(item => new ItemAmountDefinition(item.DefinitionId, item.ItemType, item.Amount, Rarity.None, ItemAmountDefinition.UnspecifiedLevel));
        Collect(Owner, gathered, () => CommandPipeline.ExecuteCommand(new ClaimResourceGeneratorRewardsCommand(Player, command.GeneratorName, Player.EventRuleBrokerModel)));
        ResourceGeneratorVisits.Current.HasClaimed = true;
        _notificationsManager.ScheduleResourceGeneratorNotification();
        Bind();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        _sinceRefresh += Time.Delta;
        if (_sinceRefresh < RefreshInterval || _viewModel is null) return;
        _sinceRefresh = 0;
        if (_viewModel.BasicGeneratorViewModel.HasChanged()) Bind();
    }
}

/// <summary>What the wireless remembers until the game is closed.</summary>
public sealed class ResourceGeneratorVisits
{
    static readonly PerWorld<ResourceGeneratorVisits> Visits = new();

    public static ResourceGeneratorVisits Current => Visits.Current;

    /// <summary>The map has had its one chance to lead there by itself.</summary>
    public bool WasPrompted { get; set; }

    /// <summary>It has gained a level, and the player has not heard of it.</summary>
    public bool HasUntoldLevel { get; set; }

    /// <summary>The player knows what it is for, and needs no label any more.</summary>
    public bool HasClaimed { get; set; }
}
