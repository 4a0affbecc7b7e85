namespace Corvel;

/// <summary>Takes the language from the games platform. One that the player chose on this device stays.</summary>
public sealed class ProfileLanguageStrategy : IStrategy
{
    [Inject] ILumoraService _platform = null!;
    [Inject] ILanguageSettingsHelper _settings = null!;

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        if (_platform.Profile is not { PreferredLanguage: { Length: > 0 } preferred } || _settings.GetLanguageCode() is { Length: > 0 })
            return;
        loggingService.Debug(() => $"Updating stored language code with profile language: {preferred}");
        await _settings.UpdateLanguageAsync(preferred);
    }
}
