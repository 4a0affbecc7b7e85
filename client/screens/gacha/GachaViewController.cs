namespace Corvel.UI.Meta;

/// <summary>Here the player pays for heroes to turn up, and turns over the cards of those who came.</summary>
public sealed class GachaViewController : CorvelViewControllerBase
{
    const string GachaViewTag = "GachaView";

    /// <summary>The cards of those who came.</summary>
    [Setting] GachaAnimationSequenceController? _cards = null;

    GachaViewModel? _viewModel;

    /// <summary>When the last of the heroes on the air came, and when the first of them gives way to the next.</summary>
    long _lastChange, _nextChange;

    /// <summary>The player has earned or paid something since the page was shown, such as to the radio above it.</summary>
    bool _isOld;

    public override Task InitializeAsync()
    {
        _cards!.Shutdown();
        OverrideViewModel(_viewModel = new(CreateGachas(), Localization));
        CommandPipeline.OnCommandExecuted -= FollowPlayer;
        CommandPipeline.OnCommandExecuted += FollowPlayer;
        return base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        CommandPipeline.OnCommandExecuted -= FollowPlayer;
        return base.FinalizeAsync();
    }

    public void OnSelectGachaTab(SelectGachaTabClientCommand command)
    {
        _viewModel!.SelectGacha(command.Gacha!);
        Bind();
    }

    public Task OnPreviewCharacter(PreviewCharacterClientCommand command) =>
        PreviewAsync(command.Character!, _viewModel!.SelectedGacha.PoolViewModels.SelectMany(pool => pool.Heroes).Select(hero => hero.Definition));

    // --- To call ---

    public async Task OnPurchaseOneGacha(PurchaseOneGachaClientCommand command)
    {
        var gacha = command.Gacha!;
        if (TryRenew()) return;
        if (gacha.CanAffordOne)
            Pull(new GachaOnePullCommand(
                Player.MainInventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, gacha.Definition.Id, gacha.CanAffordCostA));
        else await ShowInsufficientFundsAsync();
    }

    public async Task OnPurchaseTenGacha(PurchaseTenGachaClientCommand command)
    {
        var gacha = command.Gacha!;
        if (TryRenew()) return;
        if (gacha.CanAffordTen)
            Pull(new GachaTenPullCommand(
                Player.MainInventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, gacha.Definition.Id, gacha.CanAffordTenCostA));
        else await ShowInsufficientFundsAsync();
    }

    // --- To see who came ---

    public void OnCollectGachaResults(CollectGachaResultsClientCommand command)
    {
        // The way to the map lies below the last button of the cards.
        FirstLook.LetFingerPass();
        _cards!.Shutdown();
        _viewModel!.ClearResults();
        Bind();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!TryRenew() && _isOld) Bind();
        _isOld = false;
    }

    /// <summary>The radio's offers hang beside the picture.</summary>
    protected override IViewModel? CreatePopupViewModel(string popupName) => new RadioOffersViewModel(
        CommandPipeline.GetGameData().RadioOfferDefinitions, Player, CommandPipeline.ContentManager!, Localization);

    void FollowPlayer(IModelCommand command) => _isOld = true;

    /// <summary>
    /// Whoever has gone off the air, or by a clock that was set back is not there yet, is promised to nobody. True when the player has to
    /// look again before they pay.
    /// </summary>
    bool TryRenew()
    {
        var now = CommandPipeline.Time;
        if (_viewModel is null || _viewModel.Results.HasReward || _lastChange <= now && now < _nextChange) return false;
        _viewModel.Renew(CreateGachas());
        Bind();
        return true;
    }

    List<GachaDataViewModel> CreateGachas()
    {
        var gachas = CommandPipeline.GetGameData().GetGachaDefinitionsWithTag(GachaViewTag).Select(CreateGacha).ToList();
        var pools = gachas.SelectMany(gacha => gacha.PoolViewModels).Select(pool => pool.Definition).ToList();
        // Neither the last millisecond of one nor the first of the next belongs to anybody.
        _lastChange = pools.Max(pool => pool.StartDate) - 1;
        _nextChange = pools.Select(pool => pool.EndDate).Where(end => end > 0).Select(end => end + 2).DefaultIfEmpty(long.MaxValue).Min();
        return gachas;
    }

    GachaDataViewModel CreateGacha(GachaDefinition gacha)
    {
        var content = CommandPipeline.ContentManager!;
        var (total, before, pools) = (gacha.Pools.Sum(pool => pool.Weight), 0, new List<GachaPoolViewModel>());
        foreach (var (name, weight) in gacha.Pools)
        {
            var definition = content.GetGameData().GetGachaPoolDefinitionWithPoolName(name, AvailabilityResolver, CommandPipeline.Time);
            pools.Add(new(definition, weight, before, total, content.GetCharacterUpgradeProvider(), Localization));
            before += weight;
        }
        return new(gacha, Player.MainInventory, content, pools);
    }

    void Pull(BuyGachaPullsCommand pull)
    {
        if (_viewModel!.Results.HasReward) return;
        var known = Player.MainInventory.Characters.Select(hero => hero.DefinitionId).ToHashSet();
        pull.OnGachaResult = items => _viewModel.ShowResults(new(items, item => known.Add(item.DefinitionId)));
        CommandPipeline.ExecuteCommand(pull);
        Bind();
        _cards!.StartSpawningCardsSequence(_viewModel.Results);
    }

    Task ShowInsufficientFundsAsync() => ShowErrorPopup("GachaView.InsufficientFunds.Title", "GachaView.InsufficientFunds.Text");
}
