namespace Corvel.UI;

/// <summary>The market with one of its stalls in front.</summary>
public sealed class ShopViewModel : IViewModel
{
    readonly ShopController _shop;
    readonly string _rootSectionId;

    /// <param name="sectionId">None, or one that is closed: the first that is open.</param>
    public ShopViewModel(ShopController shop, string rootSectionId, string sectionId)
    {
        (_shop, _rootSectionId) = (shop, rootSectionId);
        Select(sectionId);
    }

    /// <summary>None while everything is closed.</summary>
    public ShopSectionViewModel? Section { get; private set; }

    public IReadOnlyList<TabViewModel> Tabs { get; private set; } = [];

    public IReadOnlyList<ShopProductViewModel> Goods { get; private set; } = [];

    public IReadOnlyList<ShopProductViewModel> Guests { get; private set; } = [];

    /// <summary>What can be taken for nothing; empty when there is no such thing.</summary>
    public string GiftId { get; private set; } = "";

    public bool HasGift => GiftId.Length > 0;

    /// <summary>Windmills lie in the place of coins, where only they are taken.</summary>
    public bool TakesWindmills => Section?.HasCurrency == true;

    public bool IsEmpty => Section is null;

    public string SectionTextKey => Section?.TextKey ?? "";

    /// <summary>When there is something new, in Unix milliseconds.</summary>
    public long Until => Section?.Until ?? _shop.NextCycle;

    public bool HasClock => Section is { Until: > 0 };

    public bool HasNextGuests => Section?.NextGuests is [_, ..];

    /// <summary>Nobody is there today, but somebody will come.</summary>
    public bool WaitsForGuests => HasNextGuests && Guests.Count == 0 && Goods.Count == 0;

    /// <summary>Nothing is sold there, only given.</summary>
    public bool OnlyGives => Section is not null && Goods.Count == 0 && Guests.Count == 0 && !HasNextGuests;

    public string GivesTextKey => $"{SectionTextKey}.More";

    public void Select(string sectionId)
    {
        var sections = _shop.GetOpenSections(_rootSectionId);
        Section = sections.FirstOrDefault(section => section.Id == sectionId) ?? sections.FirstOrDefault();
        // What the player now sees is no news any more; what is free stays so.
        if (Section is not null) _shop.Visit(Section);
        Tabs = [.. sections.Select(section => new TabViewModel(section.Id, section.NameKey, section == Section, section.News))];
        (Goods, Guests, GiftId) = (Section?.Goods ?? [], Section?.Guests ?? [], Section?.Gift?.Id ?? "");
    }

    /// <summary>Looks again at the same stall.</summary>
    public void Refresh() => Select(Section?.Id ?? "");
}
