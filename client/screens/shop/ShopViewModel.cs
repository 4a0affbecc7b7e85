namespace Corvel.UI;

/// <summary>The market, or another root of the shop, with one of its stalls in front.</summary>
public sealed class ShopViewModel : IViewModel
{
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ShopController _shopController = null!;
    [Inject] PlayerModel _player = null!;

    public string ActiveRootSectionId { get; private set; } = "";

    public IReadOnlyList<ShopSectionViewModel> Sections { get; private set; } = [];

    /// <summary>None while everything is closed.</summary>
    public ShopSectionViewModel? ActiveSection { get; private set; }

    /// <summary>Those of the active section, if it is a lane of its own.</summary>
    public IReadOnlyList<ShopSectionViewModel> SubSections { get; private set; } = [];

    public ShopSectionViewModel? ActiveSubSection { get; private set; }

    public ShopSectionViewModel? DisplayedSection => ActiveSubSection ?? ActiveSection;

    public bool HasSubSections => SubSections.Count > 0;

    public bool IsEmpty => ActiveSection is null;

    /// <summary>The name of the root.</summary>
    public string TitleKey => ActiveRootSectionId.Length > 0 ? _shopController.GetSection(ActiveRootSectionId).NameLocalizationKey : "";

    // --- Its tabs ---

    /// <summary>A single one needs no tab.</summary>
    public bool HasMultipleSections => Sections.Count > 1;

    public IEnumerable<TabViewModel> SectionTabs => Sections.Select(ToTab);

    public IEnumerable<TabViewModel> SubSectionTabs => SubSections.Select(ToTab);

    // --- What stands there ---

    public IReadOnlyList<ShopProductViewModel> Products { get; private set; } = [];

    public IReadOnlyList<ShopProductViewModel> ShopRotationProducts { get; private set; } = [];

    /// <summary>What can be taken for nothing stands apart; empty when there is no such thing.</summary>
    public string FreeProductId { get; private set; } = "";

    public bool HasFreeProduct => FreeProductId.Length > 0;

    public bool HasNextShopRotation => DisplayedSection?.HasNextShopRotation == true;

    /// <summary>Nobody is there today, but somebody will come.</summary>
    public bool ShouldShowNextShopRotationBanner => HasNextShopRotation && ShopRotationProducts.Count == 0 && Products.Count == 0;

    /// <summary>Nothing is sold there, only given.</summary>
    public bool OnlyGives => DisplayedSection is not null && Products.Count == 0 && ShopRotationProducts.Count == 0 && !HasNextShopRotation;

    /// <summary>What is spent there and nowhere else lies in the place of coins.</summary>
    public IReadOnlyList<CurrencyDefinition> ActiveSectionExpendableTokens { get; private set; } = [];

    public bool HasSectionExpendableTokens => ActiveSectionExpendableTokens.Count > 0;

    public string SectionTextKey => DisplayedSection?.TextLocalizationKey ?? "";

    public string GivesTextKey => OnlyGives ? $"{SectionTextKey}.More" : SectionTextKey;

    /// <summary>When there is something new, in Unix milliseconds.</summary>
    public long SectionEndTime => DisplayedSection is null ? _shopController.NextCycle
        : ActiveSubSection is { HasTimer: true } ? ActiveSubSection.SectionTimer
        : ActiveSection!.SectionTimer;

    public bool HasSectionTimer => DisplayedSection is not null && SectionEndTime > 0;

    // --- Where the player goes ---

    /// <summary>Shows the first stall of that root; nothing changes when it is already there.</summary>
    public ShopViewModel SetActiveShop(string rootSectionId)
    {
        if (ActiveRootSectionId == rootSectionId) return this;
        ActiveRootSectionId = rootSectionId;
        Sections = _shopController.GetSectionsWithParentId(rootSectionId);
        return SetActiveSection(Sections.FirstOrDefault());
    }

    /// <param name="section">None: everything is closed.</param>
    public ShopViewModel SetActiveSection(ShopSectionViewModel? section)
    {
        (ActiveSection, SubSections, ActiveSubSection) = (section, section?.SubSections ?? [], null);
        foreach (var other in Sections) other.IsActive = other == section;
        return HasSubSections ? SetActiveSubsection(SubSections[0]) : Show();
    }

    public ShopViewModel SetActiveSubsection(ShopSectionViewModel subSection)
    {
        if (!SubSections.Contains(subSection))
            throw new InvalidOperationException($"Trying to open subsection {subSection.Id} but current active section {ActiveSection?.Id} does not contain it.");
        ActiveSubSection = subSection;
        foreach (var other in SubSections) other.IsActive = other == subSection;
        return Show();
    }

    /// <summary>Goes to that stall wherever it stands below the root; to none that is closed.</summary>
    public ShopViewModel SetActiveSection(string sectionId)
    {
        foreach (var section in Sections)
        {
            if (section.Id == sectionId) return SetActiveSection(section);
            if (section.SubSections.FirstOrDefault(subSection => subSection.Id == sectionId) is { } found)
                return SetActiveSection(section).SetActiveSubsection(found);
        }
        return this;
    }

    /// <summary>Stands in front of the same stall after everything was filled anew.</summary>
    public void Refresh()
    {
        var (root, displayed) = (ActiveRootSectionId, DisplayedSection?.Id ?? "");
        ActiveRootSectionId = "";
        SetActiveShop(root).SetActiveSection(displayed);
    }

    ShopViewModel Show()
    {
        // What the player now sees is no news any more; what is free stays so.
        if (DisplayedSection is { } seen)
            _shopController.MarkProductsAsVisited(seen.ShopProducts.Concat(seen.CurrentShopRotationProducts));
        var products = DisplayedSection?.ShopProducts ?? [];
        Products = [.. products.Where(product => !product.Definition.IsFree)];
        FreeProductId = products.FirstOrDefault(product => product is { CanPurchase: true, Definition.IsFree: true })?.Id ?? "";
        ShopRotationProducts = DisplayedSection?.CurrentShopRotationProducts ?? [];
        ActiveSectionExpendableTokens = ActiveSection is null ? [] : GetActiveSectionExpendableTokens(ActiveSection.Id);
        return this;
    }

    IReadOnlyList<CurrencyDefinition> GetActiveSectionExpendableTokens(string sectionId)
    {
        var currencies = _commandPipeline.GetGameData();
        return [.. currencies.CurrencyDefinitions.Where(currency => ShopCurrency.IsShopSectionCurrency(currency.Id, sectionId, currencies, _player.AvailabilityResolver))];
    }

    static TabViewModel ToTab(ShopSectionViewModel section) => new(section.Id, section.NameLocalizationKey, section.IsActive, section.News);
}
