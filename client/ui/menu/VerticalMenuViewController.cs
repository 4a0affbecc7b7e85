namespace Corvel.UI;

/// <summary>The buttons on both sides of the map.</summary>
public sealed class VerticalMenuViewController : BadgedViewController
{
    [Inject] ShopDataContainer _shopData = null!;

    VerticalMenuViewModel? _viewModel;

    public override Task InitializeAsync()
    {
        OverrideViewModel(_viewModel = new(Player, _shopData, CommandPipeline));
        return base.InitializeAsync();
    }

    /// <summary>A gift may have gone since the button was drawn.</summary>
    public async Task OpenGift(OpenGiftClientCommand command)
    {
        if (_viewModel!.AvailableGifts.FirstOrDefault(gift => gift.Id == command.GiftId) is not { } gift) return;
        IocContainer.Inject(gift);
        await OpenPopupAsync("GiftPopup", gift);
        Bind();
    }
}
