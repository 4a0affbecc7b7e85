namespace Corvel.UI.Character;

/// <summary>Shows what a level brings that is more than numbers. It closes with Ok when the player wants it.</summary>
public sealed class KeyLevelPopupController : PopupController
{
    [Inject] InventoryItemCollection _inventory = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;

    public async Task OnKeyLevelConfirmPressed(ConfirmKeyLevelUpCommand command)
    {
        var result = command.ItemReference!.CanLevelUp(_commandPipeline.ContentManager!, _inventory, _characterUpgradeProvider);
        if (result == LevelUpValidationResult.Ok) ClosePopup(result);
        else await this.DisplayLevelUpErrorAsync(result, _localization);
    }
}
