namespace Corvel.UI;

/// <summary>One stall of the market, with what stands on it now; or a lane of several.</summary>
public sealed class ShopSectionViewModel : ShopSectionViewModelBase<ShopSectionDefinition, ShopProductDefinition, ShopSectionViewModel, ShopProductViewModel>, IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;

    public string Id => Definition.Id;

    public string NameLocalizationKey => $"ShopSection.Name.{Id}";

    public string TextLocalizationKey => $"ShopSection.Text.{Id}";

    /// <summary>The player stands in front of it.</summary>
    public bool IsActive { get; set; }

    // --- What it holds ---

    public override IReadOnlyList<ShopSectionViewModel> SubSections => [.. base.SubSections.Where(section => section.IsOpen)];

    /// <summary>What can be had now, without those who pass through.</summary>
    public override IReadOnlyList<ShopProductViewModel> ShopProducts =>
        [.. base.ShopProducts.Where(product => !product.GetIsShopRotationProduct && product.IsAvailable).OrderBy(product => product.Definition.SortOrder)];

    public IReadOnlyList<ShopProductViewModel> CurrentShopRotationProducts => [.. RotationProducts.Where(product => product.IsAvailable)];

    /// <summary>Those of the first rotation that has not begun.</summary>
    public IReadOnlyList<ShopProductViewModel> NextShopRotationProducts =>
        RotationProducts.Where(product => product.Definition.StartDate > _commandPipeline.Time).OrderBy(product => product.Definition.StartDate).ToList() is [var first, ..] coming
            ? [.. coming.Where(product => product.Definition.RotationGroup == first.Definition.RotationGroup)]
            : [];

    public bool HasNextShopRotation => NextShopRotationProducts.Count > 0;

    public bool IsEmpty => ShopProducts.Count == 0 && SubSections.Count == 0 && CurrentShopRotationProducts.Count == 0 && !HasNextShopRotation;

    /// <summary>How much is new there, or free.</summary>
    public int News => SubSections.Sum(section => section.News) + ShopProducts.Concat(CurrentShopRotationProducts).Count(product => product.ShowNotificationIcon);

    // --- Its time; moments are Unix milliseconds, and 0 when there is none ---

    public bool IsOpen => _availabilityResolver.IsDefinitionAvailable(Definition, _commandPipeline.Time) && !HasExpired && !IsEmpty;

    /// <summary>Its time begins when the player first sees it.</summary>
    public bool HasExpired => ExpirationTime > 0 && ExpirationTime < _commandPipeline.Time;

    public bool HasTimer => SectionTimer > 0;

    /// <summary>When it is filled again, or closes.</summary>
    public long SectionTimer => RecurringType != ProductRecurringType.NotRecurring ? _player.Shop.GetResetCycleTimeStamp(RecurringType)
        : Definition.DurationInMinutes > 0 ? ExpirationTime
        : Definition.EndDate > 0 ? Definition.EndDate
        : TimeUntilRotationEnds > 0 ? TimeUntilRotationEnds
        : TimeUntilNextRotationStarts;

    public long TimeUntilRotationEnds => CurrentShopRotationProducts is [var first, ..] ? first.Definition.EndDate : 0;

    public long TimeUntilNextRotationStarts => NextShopRotationProducts is [var first, ..] ? first.Definition.StartDate : 0;

    ProductRecurringType RecurringType => base.ShopProducts is [var first, ..] ? first.Definition.RecurringType : ProductRecurringType.NotRecurring;

    long ExpirationTime => Definition.DurationInMinutes > 0 && _player.Shop.GetShopSectionState(Id) is { } state
        ? state.StartTime + Definition.DurationInMinutes.MinutesToMilliseconds()
        : 0;

    IEnumerable<ShopProductViewModel> RotationProducts =>
        _player.IsFeatureUnlocked(FeatureUnlock.ShopRotation) ? base.ShopProducts.Where(product => product.GetIsShopRotationProduct) : [];
}
