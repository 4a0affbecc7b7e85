namespace Corvel.Lumora;

using global::Lumora.Games;

/// <summary>Whether the game runs on a system with a games platform.</summary>
public static class LumoraRuntimeConfig
{
    public static bool IsLumoraEnabled => LumoraGamesSdk.Instance.IsProfilesFeatureSupported;
}

/// <summary>What the screens ask of the games platform.</summary>
public interface ILumoraManager : IDisposable
{
    ILumoraProfile Profile { get; }

    /// <summary>The button that opens the platform's menu.</summary>
    bool IsAccessButtonVisible { get; }

    /// <summary>That menu lies over the game.</summary>
    bool IsUiVisible { get; }

    void ReportLanguageSelection(string language);

    void ShowAccessButton();

    void HideAccessButton();

    void Initialize();
}

/// <summary>Starts the game anew when another player takes over. Their public profile follows them in <see cref="PlayerDiscoveryController"/>.</summary>
public sealed class CorvelLumoraManager : ILumoraManager
{
    [Inject] ILumoraService _service = null!;
    [Inject] ILoggingService _log = null!;
    [Inject] IApplicationReload _applicationReload = null!;

    public ILumoraProfile Profile => _service.Profile!;

    public bool IsAccessButtonVisible { get; private set; }

    public bool IsUiVisible { get; private set; }

    public void Initialize()
    {
        _service.AccessChanged += OnAccessChanged;
        _service.UiVisibilityChanged += OnUiVisibilityChanged;
    }

    public void Dispose()
    {
        _service.AccessChanged -= OnAccessChanged;
        _service.UiVisibilityChanged -= OnUiVisibilityChanged;
    }

    public void ReportLanguageSelection(string language) => _service.SetPreferredLanguageAsync(language, default).Forget();

    public void ShowAccessButton()
    {
        IsAccessButtonVisible = true;
        _service.ShowAccessButtonAsync(default).Forget();
    }

    public void HideAccessButton()
    {
        IsAccessButtonVisible = false;
        _service.HideAccessButtonAsync(default).Forget();
    }

    void OnUiVisibilityChanged(bool isVisible) => IsUiVisible = isVisible;

    void OnAccessChanged(LumoraAccessChangeType change)
    {
        _log.Info(() => $"The platform's player: {change}");
        if (change != LumoraAccessChangeType.Switched) return;
        HideAccessButton();
        _applicationReload.ReloadAsync(isNewProfile: true).Forget();
    }
}
