/*
 * Describes one section of a shop in game data: the section around it, its place in the order and
 * a duration in minutes. CompareTo lets sections be sorted by SortOrder.
 */
namespace Orlend.Sdk.Purchasing;

/// <summary>What every section of a shop has.</summary>
public class ShopSectionDefinitionBase<TSection, TProduct>(string id, string? parentId, int sortOrder)
    : IGameDataEntry, IComparable<ShopSectionDefinitionBase<TSection, TProduct>>
{
    public string Id { get; init; } = id;

    /// <summary>The section around this one; empty for a root.</summary>
    public string? ParentId { get; init; } = parentId;

    [NumberRange(0, int.MaxValue)]
    public int SortOrder { get; init; } = sortOrder;

    [NumberRange(0, int.MaxValue)]
    public int DurationInMinutes { get; init; }

    [Obsolete("Products name their section.")]
    public string? ShopProductId1 { get; init; }

    [Obsolete("Products name their section.")]
    public string? ShopProductId2 { get; init; }

    [Obsolete("Products name their section.")]
    public string? ShopProductId3 { get; init; }

    [Obsolete("Products name their section.")]
    public string? ShopProductId4 { get; init; }

    [Obsolete("Products name their section.")]
    public string? ShopProductId5 { get; init; }

    [Obsolete("Products name their section.")]
    public string? ShopProductId6 { get; init; }

    /// <summary>
    /// Null sorts before any section. Ids play no part, so two sections that both have SortOrder 5
    /// compare as 0: List.Sort may leave them in either order, and a SortedSet would keep only one.
    /// </summary>
    public int CompareTo(ShopSectionDefinitionBase<TSection, TProduct>? other) =>
        other is null ? 1 : SortOrder.CompareTo(other.SortOrder);
}
