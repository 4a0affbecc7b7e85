namespace Corvel.Assets;

/// <summary>Knows which art a player needs now, and sees that it is there before it is shown.</summary>
public sealed class BundleLoadingController
{
    const string LoadingState = "AssetLoadState", ReloadPromptPopup = "ContentLoad_PromptRestart";

    [Inject] IEventRuleBrokerModel _eventRuleBroker = null!;
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IReloadGame _game = null!;
    [Inject] BundleDownloader _bundleDownloader = null!;
    [Inject] ExpressionEvaluator _rules = null!;
    [Inject] ICorvelPopupController _popups = null!;
    [Inject] ILocalizationProvider _texts = null!;

    /// <summary>Fetches what has to be there before play starts. What is needed later is watched for.</summary>
    /// <returns>How it went, and how many bytes that took.</returns>
    public async Task<(BundleLoadingResult Result, long Size)> StartLoadingSequenceAsync(IEnumerable<AddressableBundleLoadDefinition> definitions)
    {
        var missing = definitions.Where(definition => !_bundleDownloader.IsBundleDownloaded(definition)).ToList();
        var needed = missing.FindAll(definition => Holds(definition.AssetLoadRule));
        foreach (var later in missing.Except(needed))
            _eventRuleBroker.AddRuleListener(later, (_, _) => OnRuleMatchedAsync(later).Forget());
        if (needed.Count == 0) return (BundleLoadingResult.None, 0);
        var page = new BundleLoadingViewModel(needed, _bundleDownloader, _texts);
        var result = await _stateMachine.VisitAsync(LoadingState, page, exitOnResult: true);
        return ((BundleLoadingResult)result!, page.Size);
    }

    /// <summary>The player has come to where the art is needed: it comes with a new start, for which the player is asked once.</summary>
    Task OnRuleMatchedAsync(AddressableBundleLoadDefinition definition) => QuietGate.Of(_stateMachine).OpenAsync(
        QuietOrder.Notice, ReloadPromptPopup, _iocContainer.GetSingleton<MetaVfxManager>(),
        isStillWanted: () => Holds(definition.RequireAssetLoadRule) && !_bundleDownloader.IsBundleDownloaded(definition),
        open: async () =>
        {
            await _popups.ShowPopupAndWaitUntilClosedAsync(ReloadPromptPopup, _stateMachine.GetCancellationToken(), _iocContainer, new EmptyViewModel());
            _game.ReloadGameAsync().Forget();
        },
        _stateMachine.GetCancellationToken());

    bool Holds(string? rule) => !string.IsNullOrEmpty(rule) && _rules.Evaluate(rule) is true;
}

public enum BundleLoadingResult
{
    /// <summary>Nothing had to be fetched.</summary>
    None = 0,
    Success = 1,

    /// <summary>It did not come, or the player did not want it now.</summary>
    Error = 2,
}
