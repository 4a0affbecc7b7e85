namespace Corvel.UI.Character;

public sealed class SelectNextCharacterClientCommand : IClientCommand;

public sealed class SelectPreviousCharacterClientCommand : IClientCommand;

/// <summary>The player wants the next level for a character.</summary>
public sealed class PressLevelUpButtonCommand : IClientCommand
{
    public InventoryItem? ItemReference { get; set; }
}
