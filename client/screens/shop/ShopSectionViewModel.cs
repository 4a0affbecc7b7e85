namespace Corvel.UI;

/// <summary>One stall of the market, with what stands on it now.</summary>
public sealed class ShopSectionViewModel : ShopSectionViewModelBase<ShopSectionDefinition, ShopProductDefinition, ShopSectionViewModel, ShopProductViewModel>, IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IAvailabilityResolverModel _resolver = null!;

    public string Id => Definition.Id;

    public string NameKey => $"Shop.Section.{Id}.Name";

    public string TextKey => $"Shop.Section.{Id}.Text";

    /// <summary>Some currency wears the name of this stall, and buys nothing elsewhere.</summary>
    public bool HasCurrency => _commandPipeline.ContentManager!.GetGameData().CurrencyDefinitions.Any(currency => currency.Tags.Contains(Id));

    public bool IsOpen => _resolver.IsDefinitionAvailable(Definition, _commandPipeline.Time) && !IsEmpty;

    public IReadOnlyList<ShopProductViewModel> Goods =>
        [.. ShopProducts.Where(product => !product.IsGuest && !product.Definition.IsFree && product.IsAvailable).OrderBy(product => product.Definition.SortOrder)];

    /// <summary>What costs nothing stands apart.</summary>
    public ShopProductViewModel? Gift => ShopProducts.FirstOrDefault(product => product is { CanPurchase: true, Definition.IsFree: true, IsAvailable: true });

    public IReadOnlyList<ShopProductViewModel> Guests => [.. Rotating.Where(product => product.IsAvailable)];

    /// <summary>Those of the first rotation that has not begun.</summary>
    public IReadOnlyList<ShopProductViewModel> NextGuests =>
        Rotating.Where(product => product.Definition.StartDate > _commandPipeline.Time).OrderBy(product => product.Definition.StartDate).ToList() is [var first, ..] coming
            ? [.. coming.Where(product => product.Definition.RotationGroup == first.Definition.RotationGroup)]
            : [];

    public long NextGuestsCome => NextGuests is [var first, ..] ? first.Definition.StartDate : 0;

    /// <summary>When there are new goods, or guests, in Unix milliseconds; 0 when nobody can tell.</summary>
    public long Until => ShopProducts.FirstOrDefault()?.Definition.RecurringType switch
    {
        null => 0,
        ProductRecurringType.NotRecurring => Guests is [var guest, ..] ? guest.Definition.EndDate : NextGuestsCome,
        var type => _player.Shop.GetResetCycleTimeStamp(type.Value),
    };

    public int News => ShopProducts.Count(product => product.IsAvailable && (!product.IsGuest || IsRotationOpen) && product.HasNews);

    bool IsRotationOpen => _player.IsFeatureUnlocked(FeatureUnlock.ShopRotation);

    bool IsEmpty => !ShopProducts.Any(product => !product.IsGuest && product.IsAvailable) && Guests.Count == 0 && NextGuests.Count == 0;

    IEnumerable<ShopProductViewModel> Rotating => IsRotationOpen ? ShopProducts.Where(product => product.IsGuest) : [];
}
