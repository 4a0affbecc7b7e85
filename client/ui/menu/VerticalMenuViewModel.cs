namespace Corvel.UI;

/// <summary>What hangs beside the map only for a while. One button stands for all gifts and one for all offers: whoever leaves what it shows sees the next one there.</summary>
public sealed class VerticalMenuViewModel(PlayerModel player, IGiftDefinitionProvider gifts, ShopController? shop, ICommandPipeline commandPipeline) : IViewModel
{
    string? _seenGift, _seenOffer;

    public IEnumerable<GiftViewModel> NextGift
    {
        get
        {
            var (next, count) = FindNext(AvailableGifts, gift => gift.Id == _seenGift);
            next?.Waiting = count;
            return next is null ? [] : [next];
        }
    }

    public IEnumerable<GiftViewModel> AvailableGifts => player.IsFeatureUnlocked(FeatureUnlock.Gifts)
        ? GiftHelper.GetAvailableGiftDefinitions(gifts, player.AvailabilityResolver, player.MainInventory.AsBlackboard(), commandPipeline.Time).Select(gift => new GiftViewModel(gift))
        : [];

    public IEnumerable<ShopProductViewModel> NextOffer
    {
        get
        {
            var (next, count) = FindNext(SituationalOffers, offer => offer.Id == _seenOffer);
            next?.Waiting = count;
            return next is null ? [] : [next];
        }
    }

    public IEnumerable<ShopProductViewModel> SituationalOffers => shop is { Initialized: true } ? shop.GetActiveSituationalOffers() : [];

    public void LookAt(GiftViewModel gift) => _seenGift = gift.Id;

    public void LookAt(ShopProductViewModel offer) => _seenOffer = offer.Id;

    static (T? Next, int Count) FindNext<T>(IEnumerable<T> all, Predicate<T> isSeen) where T : class
    {
        var list = all.ToList();
        return list is [] ? (null, 0) : (list[(list.FindIndex(isSeen) + 1) % list.Count], list.Count);
    }
}
