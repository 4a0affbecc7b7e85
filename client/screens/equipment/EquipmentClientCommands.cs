namespace Corvel.UI.Character;

// --- On the page of a hero ---

/// <summary>Something else for the head, or something at all.</summary>
public sealed class ChangeEquipmentHeadClientCommand : IClientCommand;

public sealed class ChangeEquipmentTorsoClientCommand : IClientCommand;

public sealed class ChangeEquipmentHandsClientCommand : IClientCommand;

public sealed class ChangeEquipmentLegsClientCommand : IClientCommand;

// --- Before the wardrobe ---

/// <summary>Whoever wears the piece takes it off.</summary>
public sealed class UnequipItemClientCommand : IClientCommand
{
    public InventoryItem? Item { get; set; }
}

// --- With one piece in hand ---

public sealed class OpenChangeEquipmentPopupClientCommand : IClientCommand;

public sealed class OpenUpgradeEquipmentPopupClientCommand : IClientCommand;

public sealed class RemoveEquipmentClientCommand : IClientCommand;

// --- With needle and thread ---

/// <summary>One more of these is taken apart.</summary>
public sealed class EquipmentIncreaseStackClientCommand : IClientCommand
{
    public EquipmentStackViewModel? Item { get; set; }
}

public sealed class EquipmentDecreaseStackClientCommand : IClientCommand
{
    public EquipmentStackViewModel? Item { get; set; }
}

public sealed class EquipmentAutoSelectClientCommand : IClientCommand;

public sealed class UpgradeEquipmentClientCommand : IClientCommand;

/// <summary>The player wants an upgrade that cannot be had.</summary>
public sealed class PressDisabledUpgradeEquipmentClientCommand : IClientCommand;
