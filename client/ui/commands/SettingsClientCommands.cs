namespace Corvel.UI;

/// <summary>Turns to another page of the settings.</summary>
public sealed class SelectSettingsStateClientCommand : IClientCommand
{
    public SettingsViewState State { get; set; }
}

public enum SettingsViewState
{
    PlayerProfile = 1,
    Settings = 2,
    Name = 3,
    Avatar = 4,
}

public sealed class SelectAvatarClientCommand : IClientCommand
{
    public string Avatar { get; set; } = "";
}

/// <summary>Wears the selected avatar from now on.</summary>
public sealed class SetAvatarClientCommand : IClientCommand;

public sealed class ToggleMusicClientCommand : IClientCommand;

public sealed class ToggleSfxClientCommand : IClientCommand;

/// <summary>Puts the player's number where other programs find it.</summary>
public sealed class CopyPlayerTokenClientCommand : IClientCommand;

/// <summary>Marks a language; nothing changes before the player has confirmed it.</summary>
public sealed class UpdateLanguageSelectedClientCommand : IClientCommand
{
    public int SelectedLanguageIndex { get; set; }
}

/// <summary>Shows under which terms something of others is in the game.</summary>
public sealed class ReadLicenceClientCommand : IClientCommand
{
    public string Work { get; set; } = "";
}

/// <summary>Marks one of the player's games.</summary>
public sealed class SelectGameClientCommand : IClientCommand
{
    public const string Restore = "Restore", Overwrite = "Overwrite";

    /// <summary>The other game, or the present one. Anything else marks none.</summary>
    public string Selection { get; set; } = "";
}

/// <summary>Goes on with the marked game, once the player is sure.</summary>
public sealed class ConfirmGameClientCommand : IClientCommand;
