namespace Corvel.Model.Inventory;

/// <summary>Keeps its entries on the blackboard of the main inventory, where they stay when the last copy is gone.</summary>
public sealed class CharacterCatalog : ICharacterCatalog
{
    const string KeyPrefix = "CharacterCatalog_";

    readonly InventoryItemCollection _mainInventory;

    public CharacterCatalog(InventoryItemCollection mainInventory)
    {
        mainInventory.ThrowIfNull(nameof(mainInventory));
        _mainInventory = mainInventory;
        mainInventory.ItemAmountChanged += OnInventoryChanged;
    }

    public IReadOnlyList<string> CharacterEntries =>
        [.. _mainInventory.ItemsOfType(ItemType.CharacterCatalogEntry).Select(entry => entry.BlackboardValue!)];

    public bool TryRegisterCharacter(ICharacterItem characterItem)
    {
        if (_mainInventory.AsBlackboard().GetString(ItemType.CharacterCatalogEntry, KeyOf(characterItem)) is not null)
            return false;
        RegisterCharacter(characterItem);
        return true;
    }

    public void RegisterUnregisteredCharacters()
    {
        foreach (var character in _mainInventory.Characters.DistinctBy(character => character.DefinitionId).ToList())
            TryRegisterCharacter(character);
    }

    public void RegisterCharacter(ICharacterItem characterItem)
    {
        if (!characterItem.IsItemType(ItemType.Character))
            throw new InvalidOperationException(
                $"Trying to register item {characterItem.DefinitionId} but type {characterItem.ItemType} should be {ItemType.Character}");
        if (characterItem is not InventoryItem item || _mainInventory.GetAmount(item) <= 0)
            throw new InvalidOperationException($"Item {characterItem.DefinitionId} does not exist in inventory");
        _mainInventory.AsBlackboard().SetString(
            ItemType.CharacterCatalogEntry, KeyOf(characterItem), characterItem.DefinitionId);
    }

    static string KeyOf(ICharacterItem character) => KeyPrefix + character.DefinitionId;

    /// <summary>An inventory that is being set up has no blackboard yet; its characters are registered afterwards.</summary>
    void OnInventoryChanged(ItemAmountChangedArgs<InventoryItem> args)
    {
        if (args.Entry.ItemType == ItemType.Character && args.Amount > 0 && _mainInventory.AsBlackboard() is not null)
            TryRegisterCharacter(args.Entry);
    }
}
