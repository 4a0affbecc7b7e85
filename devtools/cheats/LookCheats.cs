/*
 * Puts entries into the debug menu that switch extra marks on the screens, show the player panel
 * and change the language. The marks are flags on the ScreenMarks found in the world at the moment
 * of the call, so this class keeps no state of its own.
 */
namespace Corvel.DevTools;

using Orlend.Sdk.DebugMenu;

/// <summary>What a developer can see in the screens besides what players see.</summary>
static class LookCheats
{
    static ScreenMarks Marks => World.Find<ScreenMarks>()!;

    [DebugMenuInput(120, "Look/Names under the mouse")]
    static void ToggleNames() => Marks.ShowsNames = !Marks.ShowsNames;

    [DebugMenuInput(121, "Look/Missing texts and pictures")]
    static void ToggleGaps() => Marks.ShowsGaps = !Marks.ShowsGaps;

    [DebugMenuInput(122, "Look/Frame times")]
    static void ToggleFrameTimes() => Marks.ShowsFrameTimes = !Marks.ShowsFrameTimes;

    [DebugMenuInput(123, "Look/Player and versions")]
    static void TogglePlayer() => World.Find<PlayerDebugInfoViewController>()!.TogglePanelVisibility();

    [DebugMenuDropdown(124, nameof(GetLanguages), "Look/Language")]
    static Task Speak(LanguageCode language) => RunningGame.Services.GetRequiredSingleton<ILanguageSettingsHelper>().UpdateLanguageAsync(language.Code);

    /// <summary>
    /// Keys are wrapped codes and values the plain ones, so a code that came twice would make
    /// ToDictionary throw.
    /// </summary>
    static Dictionary<LanguageCode, string> GetLanguages() =>
        RunningGame.Services.GetRequiredSingleton<ILanguageDefinitionProvider>().GetAvailableLanguages().ToDictionary(code => new LanguageCode(code));

    readonly record struct LanguageCode(string Code);
}
