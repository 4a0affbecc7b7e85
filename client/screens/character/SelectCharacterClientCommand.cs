namespace Corvel.UI.Character;

/// <summary>The player touched the card of a character.</summary>
public sealed class SelectCharacterClientCommand : IClientCommand
{
    public InventoryItem? Character
    {
        get;
        set => field = value is null || value.IsItemType(ItemType.Character) ? value : throw new ArgumentException("Item is not a character");
    }
}
