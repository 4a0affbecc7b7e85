namespace Corvel.Assets;

/// <summary>The page on which the player waits for new art, in the night of the title page.</summary>
public sealed class BundleLoadingViewController : NodraStateController
{
    const string ConfirmDownloadPopup = "ConfirmAssetDownload", ErrorPopup = "FormattedError";

    [Inject] BundleDownloader _bundleDownloader = null!;

    /// <summary>Bar and numbers.</summary>
    [Setting] SceneObject _downloadPanel = null!;

    BundleLoadingViewModel ViewModel => (BundleLoadingViewModel)StateContext!.Data!;

    public override Task InitializeAsync()
    {
        _downloadPanel.SetActive(false);
        return base.InitializeAsync();
    }

    public override void StartState()
    {
        base.StartState();
        LoadAsync(StateMachine.GetCancellationToken()).Forget();
    }

    async Task LoadAsync(CancellationToken token)
    {
        var result = BundleLoadingResult.Error;
        try
        {
            if (await DownloadAsync(token)) result = BundleLoadingResult.Success;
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
    async Task<bool> DownloadAsync(CancellationToken token)
    {
        ViewModel.Size = _bundleDownloader.GetDownloadSize(ViewModel.Definitions);
        if (await OpenPopupAsync(ConfirmDownloadPopup, new ConfirmDownloadViewModel(BundleLoadingViewModel.ToMegabytes(ViewModel.Size))) is not true) return false;
        _downloadPanel.SetActive(true);
        DataContext!.Bind();
        await _bundleDownloader.DownloadAsync(ViewModel.Definitions, token);
        return true;
    }
}
