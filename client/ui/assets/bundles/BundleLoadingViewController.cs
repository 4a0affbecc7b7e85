namespace Corvel.Assets;

/// <summary>The page on which the player waits for new art, in the night of the title page.</summary>
public sealed class BundleLoadingViewController : NodraStateController
{
    const string ConfirmDownloadPopup = "ConfirmAssetDownload", ErrorPopup = "FormattedError";

    [Inject] BundleDownloader _bundleDownloader = null!;
    [Inject] ILocalizationProvider _texts = null!;

    /// <summary>Bar and numbers.</summary>
    [Setting] SceneObject _downloadPanel = null!;

    public override Task InitializeAsync()
    {
        var isWaiting = StateContext!.Data is BundleLoadingViewModel;
        // Developers open every page, also when nothing is on its way.
        if (!isWaiting) OverrideViewModel(new BundleLoadingViewModel([], _bundleDownloader, _texts));
        _downloadPanel.SetActive(!isWaiting);
        return base.InitializeAsync();
    }

    public override void StartState()
    {
        base.StartState();
        if (StateContext!.Data is BundleLoadingViewModel page)
            StartLoadingSequence(page, StateMachine.GetCancellationToken()).Forget();
    }

    async Task StartLoadingSequence(BundleLoadingViewModel page, CancellationToken token)
    {
        var result = BundleLoadingResult.Error;
        try
        {
            if (await DownloadAsync(page, token)) result = BundleLoadingResult.Success;
        }
        catch (Exception exception) when (!token.IsCancellationRequested)
        {
            Log.Error(() => $"The art did not come: {exception}");
            _downloadPanel.SetActive(false);
            // The line is dead, and its own page leads to a new start.
            if (IocContainer.GetSingleton<ErrorCanvas>() is { IsShowing: true }) return;
            var error = new ErrorViewModel(ErrorCode.AssetDownloadError);
            IocContainer.Inject(error);
            await OpenPopupAsync(ErrorPopup, error);
        }
        await StateContext!.ReturnAsync(result);
    }

    /// <returns>False when the player does not want it now.</returns>
    async Task<bool> DownloadAsync(BundleLoadingViewModel page, CancellationToken token)
    {
        page.Size = _bundleDownloader.DownloadSize(page.Definitions);
        if (await OpenPopupAsync(ConfirmDownloadPopup, new ConfirmDownloadViewModel(BundleLoadingViewModel.ToMegabytes(page.Size))) is not true)
            return false;
        _downloadPanel.SetActive(true);
        DataContext!.Bind();
        await _bundleDownloader.DownloadBundles(page.Definitions, token);
        return true;
    }
}
