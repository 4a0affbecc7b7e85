namespace Corvel.UI.Meta;

/// <summary>Here the player pays for heroes to turn up, and sees who came.</summary>
public sealed class GachaViewController : CorvelViewControllerBase
{
    const string GachaViewTag = "GachaView";

    GachaViewModel? _viewModel;

    public override Task InitializeAsync()
    {
        var content = CommandPipeline.ContentManager!;
        _viewModel = new(content.GetGameData().GetGachaDefinitionsWithTag(GachaViewTag), Player.MainInventory, content);
        OverrideViewModel(_viewModel);
        return base.InitializeAsync();
    }

    public void OnPurchaseOneGacha(PurchaseOneGachaClientCommand command)
    {
        var gacha = command.Gacha!;
        if (gacha.CanAffordOne)
            Pull(new GachaOnePullCommand(
                Player.MainInventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, gacha.Definition.Id, gacha.CanAffordCostA));
        else ShowInsufficientFunds();
    }

    public void OnPurchaseTenGacha(PurchaseTenGachaClientCommand command)
    {
        var gacha = command.Gacha!;
        if (gacha.CanAffordTen)
            Pull(new GachaTenPullCommand(
                Player.MainInventory, Player.GachaModel, Player.EventRuleBrokerModel, Player.AvailabilityResolver, Player, gacha.Definition.Id, gacha.CanAffordTenCostA));
        else ShowInsufficientFunds();
    }

    public void OnCollectGachaResults(CollectGachaResultsClientCommand command)
    {
        _viewModel!.ShowResults([]);
        Bind();
    }

    void Pull(BuyGachaPullsCommand pull)
    {
        pull.OnGachaResult = _viewModel!.ShowResults;
        CommandPipeline.ExecuteCommand(pull);
        Bind();
    }

    void ShowInsufficientFunds() => ShowErrorPopup("GachaView.InsufficientFunds.Title", "GachaView.InsufficientFunds.Text").Forget();
}
