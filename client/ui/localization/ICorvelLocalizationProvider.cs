namespace Corvel.Localization;

public interface ICorvelLocalizationProvider : ILocalizationProvider
{
    /// <summary>The text for places that the game does not draw itself, such as the notifications of the device.</summary>
    string GetRaw(string key, params object?[] arguments);
}
