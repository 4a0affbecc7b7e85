namespace Corvel.Model.Ged.Shop;

using Newtonsoft.Json;

/// <summary>Products on sale for some days. Each day another of them may have a special price.</summary>
[ContentType("Shop Rotation", "Shop", "{ContentType}", true)]
public sealed class ShopRotationDefinition : IGameDataEntry, ITimedAvailabilityDefinition
{
    public const char ContentSeparator = ';';

    public string Id { get; init; } = null!;

    public string? ShopSectionId { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    public bool IsDefault { get; init; }

    /// <summary>What each product gives, as item texts separated by semicolons.</summary>
    public string Content { get; init; } = null!;

    public string GameCurrencyDiscountPrice { get; init; } = null!;

    public string GameCurrencySpecialDiscountPrice { get; init; } = null!;

    [NumberRange(0, int.MaxValue)]
    public int PurchaseLimit { get; init; }

    [AddressableAsset(Required = false)]
    public string? ShopProductPrefab { get; init; }

    /// <summary>The price that is shown struck through.</summary>
    public string GameCurrencyNormalPriceOutsideOfRotation { get; init; } = null!;

    public bool UseSpecialDiscountPrice { get; init; }

    /// <summary>Both dates are needed: a rotation without an end is never on sale.</summary>
    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0 && EndDate != 0;

    /// <summary>
    /// The products of a day. An empty piece at the end of the content gives no product, but it takes its turn at the
    /// special price, so on that day nothing has one.
    /// </summary>
    public IEnumerable<ShopProductDefinition> ToShopProductDefinitions(int daysSinceStartOfRotation, long currentDayInMs)
    {
        var pieces = Content.Split(ContentSeparator);
        var specialIndex = daysSinceStartOfRotation % pieces.Length;
        var hasSpecialPrice = UseSpecialDiscountPrice && StartDate <= currentDayInMs && currentDayInMs < EndDate;
        var index = 0;
        foreach (var piece in pieces)
        {
            if (piece.Length == 0) continue;
            var isSpecial = hasSpecialPrice && index == specialIndex;
            yield return new ShopProductDefinition(
                this,
                piece,
                $"{Id}_{piece}_{index}",
                isSpecial ? GameCurrencySpecialDiscountPrice : GameCurrencyDiscountPrice,
                Id,
                IsDefault,
                GameCurrencyNormalPriceOutsideOfRotation,
                isSpecial);
            index++;
        }
    }
}
