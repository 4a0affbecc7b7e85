namespace Corvel.UI;

/// <summary>A face that the player may wear among the neighbours.</summary>
public sealed class SelectableAvatar(string avatar, FactionColor craft, GameDataContainer gameData, SettingsViewModel settings) : IViewModel
{
    public string Avatar => avatar;

    public string BackPath => gameData.GetFullBackdropColorIconPath(craft);

    public string FramePath => gameData.GetCharacterCardBorderPath(craft);

    public bool IsSelected => settings.SelectedAvatar == avatar;
}
