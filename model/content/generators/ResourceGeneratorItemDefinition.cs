/*
 * Describes an inventory item tied to a resource generator and answers loot table queries about
 * it. The kind of item is fixed, while rarity comes from the data; the icon address is built from
 * ArtAssetId on each read.
 */
namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;

/// <summary>An item worth what a resource generator makes in a span of time.</summary>
[ContentType("ResourceGeneratorItem", "Balancing", "{ContentType}", true)]
[View("Resource generator items", [nameof(Id)])]
public sealed class ResourceGeneratorItemDefinition : IGameDataEntry, ILootDroppable
{
    [Required]
    public string Id { get; init; } = null!;

    public string? CurrencyName { get; init; }

    public FixedPoint ResourceTimeSpan { get; init; }

    public string? GeneratorId { get; init; }

    public string? ArtAssetId { get; init; }

    public Rarity ItemRarity { get; init; }

    public string? ItemName { get; init; }

    public ItemType ItemType => ItemType.ResourceGenerator;

    /// <summary>
    /// With ArtAssetId "Mine" this gives "UI_Inventory[Mine_InventoryIcon]", so the asset id must
    /// match the icon's name without its suffix.
    /// </summary>
    public string GetIconDefinition => $"UI_Inventory[{ArtAssetId}_InventoryIcon]";

    public bool TryGetLootDropValue(LootDropCategoryType category, [NotNullWhen(true)] out string? value)
    {
        // Tier and Faction are known categories without a value here, so they return false; a
        // category not listed throws instead.
        value = category switch
        {
            LootDropCategoryType.ItemType => ItemType.ToString(),
            LootDropCategoryType.Rarity => ItemRarity.ToString(),
            LootDropCategoryType.Tier or LootDropCategoryType.Faction => null,
            _ => throw new InvalidOperationException("No enum found " + category),
        };
        return value is not null;
    }
}
