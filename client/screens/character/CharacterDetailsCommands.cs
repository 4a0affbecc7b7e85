namespace Corvel.UI.Character;

public sealed class SelectNextCharacterClientCommand : IClientCommand;

public sealed class SelectPreviousCharacterClientCommand : IClientCommand;

/// <summary>The player wants the next level for a character.</summary>
public sealed class PressLevelUpButtonCommand : IClientCommand
{
    public InventoryItem? ItemReference { get; set; }
}

/// <summary>Yes, this level.</summary>
public sealed class ConfirmKeyLevelUpCommand : IClientCommand
{
    public InventoryItem? ItemReference { get; set; }
}

/// <summary>The character on the screen starts over at level 1.</summary>
public sealed class ResetCharacterClientCommand : IClientCommand;

/// <summary>The character on the screen wants more stars.</summary>
public sealed class OpenPromotionClientCommand : IClientCommand;

public sealed class OpenAbilityDescriptionCommand : IClientCommand
{
    public AbilityUnlockViewModel? Ability { get; set; }
}
