namespace Corvel.Model.Ged;

using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

/// <summary>The items that a pool holds between two dates; records of one name follow each other.</summary>
[ContentType("GachaPool", "Gacha", "{ContentType}", true)]
public sealed partial class GachaPoolDefinition : IGameDataEntry, IValidData, ITimedAvailabilityDefinition
{
    readonly Lazy<IReadOnlyList<GachaPoolItem>> _poolItems;

    public GachaPoolDefinition() => _poolItems = new(() =>
    [
        .. ItemPattern().Matches(ItemWeightString ?? "").Select(match => new GachaPoolItem(
            match.Groups["ItemId"].Value,
            int.Parse(match.Groups["ItemWeight"].Value, CultureInfo.InvariantCulture),
            match.Groups["RequiresUnlock"] is { Success: true } flag && bool.Parse(flag.Value))),
    ]);

    public string Id { get; init; } = null!;

    public string PoolName { get; init; } = null!;

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    /// <summary>Leaves out heroes who cannot use another copy.</summary>
    public bool UsePromotionFiltering { get; init; }

    public bool UseVariableProbability { get; init; }

    /// <summary>The rule that gives each item its weight when the weights vary from player to player.</summary>
    public string? VariableProbabilityFunction { get; init; }

    /// <summary>The items and their weights: <c>Hero_A(10);Hero_B(5, true)</c>.</summary>
    public string? ItemWeightString { get; init; }

    public string? NameLocalizationId { get; init; }

    [AddressableAsset]
    public string? ImageAddress { get; init; }

    public string? ColorCode { get; init; }

    public bool HasTimedAvailability => StartDate != 0 || EndDate != 0;

    [JsonIgnore]
    public IReadOnlyList<GachaPoolItem> PoolItems => _poolItems.Value;

    /// <summary>
    /// What this player can get now, weighted for this pull. When nothing is left, the player gets more of what he
    /// owns already.
    /// </summary>
    public IReadOnlyList<GachaPoolItem> GetAvailablePoolItems(
        IWeightResolver weightResolver,
        IAvailabilityResolverModel availabilityResolver,
        IPromotionQueryService promotionService)
    {
        var available = Weighted(weightResolver, item =>
            (!item.RequiresUnlock || availabilityResolver.EvaluateRule(item.UnlockResolverString))
            && !(UsePromotionFiltering
                && (promotionService.IsAlreadyMaxPromoted(item.ItemId) || promotionService.CouldBeMaxPromoted(item.ItemId))));
        return available.Count > 0 ? available : GetAvailablePoolItems(weightResolver, availabilityResolver);
    }

    /// <summary>The items of which the player owns at least one, weighted for this pull.</summary>
    public IReadOnlyList<GachaPoolItem> GetAvailablePoolItems(
        IWeightResolver weightResolver, IAvailabilityResolverModel availabilityResolver) =>
        Weighted(weightResolver, item => availabilityResolver.EvaluateRule(item.UnlockResolverString));

    public void ThrowIfInvalid()
    {
        if (PoolItems.Count == 0)
            throw new InvalidDataException(
                "The item weight string didnt result in any items in GachaPoolDefinition with Id: "
                + $"{Id}. ItemWeightString was: {ItemWeightString}");
        if (string.IsNullOrEmpty(PoolName))
            throw new InvalidDataException(
                $"GachaPoolDefinition with Id: {Id} was missing PoolName, it must be defined.");
        if (UseVariableProbability && string.IsNullOrWhiteSpace(VariableProbabilityFunction))
            throw new InvalidDataException(
                $"GachaPoolDefinition with Id: {Id} has UseVariableProbability set to true "
                + "but VariableProbabilityFunction is empty");
    }

    List<GachaPoolItem> Weighted(IWeightResolver weightResolver, Func<GachaPoolItem, bool> isAvailable)
    {
        var available = PoolItems.Where(isAvailable).ToList();
        weightResolver.SetPool(available, this);
        return available.ConvertAll(item => item with { Weight = weightResolver.GetWeightForItem(item) });
    }

    [GeneratedRegex(
        @"(?<ItemId>[\w_]+)\((?<ItemWeight>\d+),?\s?(?<RequiresUnlock>true|false)?\)\;?\s?",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex ItemPattern();
}
