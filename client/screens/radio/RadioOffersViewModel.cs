namespace Corvel.UI.Meta;

/// <summary>What the radio offers, a page for each kind.</summary>
public sealed class RadioOffersViewModel(IReadOnlyList<RadioOfferDefinition> offers, PlayerModel player, IContentManager content, ILocalizationProvider texts) : IViewModel
{
    string _tab = offers.Count > 0 ? offers[0].TabName! : "";

    public IEnumerable<TabViewModel> Tabs => offers.Select(offer => offer.TabName!).Distinct().Select(name => new TabViewModel(name, name, name == _tab));

    public IEnumerable<RadioOfferViewModel> Offers =>
        offers.Where(offer => offer.TabName == _tab).Select(offer => new RadioOfferViewModel(offer, player, content, texts));

    public bool IsEmpty => offers.Count == 0;

    public void Select(string tab) => _tab = tab;
}
