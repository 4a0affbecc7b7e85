namespace Corvel.UI.Character;

/// <summary>Tells the player, from any screen, why a character does not get its next level.</summary>
public static class DataContextViewControllerExtensions
{
    public static MessagePopupData GetLevelUpError(LevelUpValidationResult result, ILocalizationProvider localization)
    {
        var key = result is LevelUpValidationResult.Ok or LevelUpValidationResult.Failed ? "Error.GenericError" : $"Character.LevelUpValidationResult.{result}";
        return new(localization.Get($"{key}.Title"), localization.Get($"{key}.Text"), "", "-");
    }

    /// <returns>When the player has closed the message.</returns>
    public static Task<object?> DisplayLevelUpErrorAsync(this DataContextViewController controller, LevelUpValidationResult result, ILocalizationProvider localization) =>
        controller.OpenPopupAsync("MessagePopup", GetLevelUpError(result, localization));
}
