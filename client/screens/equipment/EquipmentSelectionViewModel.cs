/*
 * Lists the pieces of one slot that share the hero's faction, each compared with what the hero
 * wears there. The constructor notes who wears what, and both the sorting and the previews read
 * those notes. The list is built again at each reading, while the wearers stay as they were noted.
 * The injected fields must be filled before the texts or the figure are read.
 */
namespace Corvel.UI.Character;

/// <summary>Everything in the house that fits one character in one place.</summary>
public sealed class EquipmentSelectionViewModel : IViewModel
{
    readonly IEquipmentInventory _inventory;

    /// <summary>As it was when the wardrobe was opened.</summary>
    readonly Dictionary<InventoryItem, InventoryItem> _owners = [];

    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;

    public EquipmentSelectionViewModel(EquipmentSlot slot, IEquipmentInventory inventory, InventoryItem targetCharacter)
    {
        (Slot, _inventory, TargetCharacter) = (slot, inventory, targetCharacter);
        foreach (var character in inventory.Characters)
            foreach (var worn in character.EquippedItems.Where(worn => worn.EquipmentSlot == slot)) _owners[worn] = character;
    }

    public EquipmentSlot Slot { get; }

    public InventoryItem TargetCharacter { get; }

    /// <summary>What the character wears comes first, then the rarest.</summary>
    public IEnumerable<EquipmentPreviewViewModel> ItemsForSlot
    {
        get
        {
            var pieces = _inventory.Equipment
                .Where(equipment => equipment.EquipmentSlot == Slot && equipment.Faction == TargetCharacter.Faction)
                .OrderByDescending(OwnerIsTarget)
                .ThenByDescending(equipment => equipment.Rarity)
                .ThenByDescending(equipment => equipment.Level)
                .Select(equipment => new EquipmentPreviewViewModel(Slot, equipment, TargetCharacter, _owners.GetValueOrDefault(equipment)))
                .ToList();
            // Marks the first gain in sorted order, not the largest: with equal attack, a rarer
            // piece with 5 more health wins over a commoner one with 50 more. Without any gain
            // Find gives null and nothing is marked.
            pieces.Find(piece => piece.IsFreeGain)?.IsBest = true;
            return pieces;
        }
    }

    public bool NoItemsForSlot => !ItemsForSlot.Any();

    /// <summary>The character, alive.</summary>
    public string? Figure => _characterUpgradeProvider.GetDefinition(TargetCharacter.DefinitionId).FullBodyPrefabPath;

    /// <summary>
    /// The text must name a slot as the enum does, such as "Head"; Enum.Parse throws on an unknown
    /// name.
    /// </summary>
    public InventoryItem? GetWorn(string slot) => TargetCharacter.GetEquipmentAtSlot(Enum.Parse<EquipmentSlot>(slot));

    public bool Wears(string slot) => GetWorn(slot) is not null;

    public bool IsOpen(string slot) => slot == Slot.ToString();

    public int ItemCount => ItemsForSlot.Count();

    public string Question => _localization.Get($"Wardrobe.Title.{Slot}");

    public string WhatIsMissing => _localization.Get($"Wardrobe.Empty.{Slot}", _localization.Get($"FactionColor.{TargetCharacter.Faction}"));

    /// <summary>
    /// A piece that nobody wears is looked up as null, and so does not count as the hero's.
    /// </summary>
    public bool OwnerIsTarget(InventoryItem equipment) => TargetCharacter.Equals(_owners.GetValueOrDefault(equipment));
}
