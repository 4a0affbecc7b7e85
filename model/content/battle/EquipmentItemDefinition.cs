/*
 * Describes one piece of equipment as content data: its colour, slot and base stats, filled once
 * through init setters. Loot code can ask it for its value in a drop category, and the icon
 * address is built from its art asset id.
 */
namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;

/// <summary>A piece of equipment that makes its wearer stronger.</summary>
[ContentType("Equipment", "Items", "{ContentType}", true)]
[View("Equipment definitions", [nameof(Id)])]
public sealed class EquipmentItemDefinition : IGameDataEntry, ILootDroppable
{
    /// <summary>
    /// The pattern takes word characters only, so "Helm_01" passes while "Helm-01" or an empty id
    /// does not.
    /// </summary>
    [Required]
    [StringValidation(@"^(\w+)(_\w+)?$")]
    public string Id { get; init; } = null!;

    public string? ArtAssetId { get; init; }

    public Rarity Rarity { get; init; }

    public FactionColor Faction { get; init; }

    public EquipmentSlot Slot { get; init; }

    [NumberRange(0, int.MaxValue)]
    [DefaultValue(1)]
    public FixedPoint Health { get; init; }

    [NumberRange(0, int.MaxValue)]
    [DefaultValue(1)]
    public FixedPoint Attack { get; init; }

    public string? LocalizationId { get; init; }

    public ItemType ItemType => ItemType.Equipment;

    /// <summary>
    /// Built anew on each read; without an art asset id the brackets hold just "_InventoryIcon".
    /// </summary>
    public string GetIconDefinition => $"UI_Equipment[{ArtAssetId}_InventoryIcon]";

    public bool TryGetLootDropValue(LootDropCategoryType category, [NotNullWhen(true)] out string? value)
    {
        // Equipment has no tier, so that category yields null and the method returns false. A
        // category that is not listed throws instead, so a new one needs its own arm here.
        value = category switch
        {
            LootDropCategoryType.ItemType => ItemType.ToString(),
            LootDropCategoryType.Tier => null,
            LootDropCategoryType.Rarity => Rarity.ToString(),
            LootDropCategoryType.Faction => Faction.ToString(),
            _ => throw new InvalidOperationException("No enum found " + category),
        };
        return value is not null;
    }
}
