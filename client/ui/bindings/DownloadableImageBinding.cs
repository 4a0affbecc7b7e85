namespace Corvel.UI;

/// <summary>Shows the picture at a web address. Where it cannot be had, nothing shows.</summary>
public sealed class DownloadableImageBinding : BindingBase
{
    /// <summary>Of the picture that shows, or is on its way; empty when there is none.</summary>
    string _loadUrl = "";

    CancellationTokenSource _patience = new();

    /// <summary>Shows while the picture is on its way.</summary>
    public SceneObject? LoadingAnimation { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(string)];

    /// <summary>The title page is there before it.</summary>
    SpriteManager SpriteManager => DataContext!.IocContainer!.GetRequiredSingleton<SpriteManager>();

    Image Image => field ??= this.GetRequired<Image>();

    public override void Bind()
    {
        var url = GetValueFromDataContext<string>() ?? "";
        if (url.Length > 0 && url == _loadUrl) return;
        _patience.Cancel();
        _loadUrl = url;
        if (url.Length == 0) Show(null, isLoading: false);
        else LoadAsync(url, (_patience = new()).Token).Forget();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _patience.Cancel();
    }

    async Task LoadAsync(string url, CancellationToken token)
    {
        Show(null, isLoading: true);
        try
        {
            var sprite = await SpriteManager.DownloadAsync(url, token);
            if (!token.IsCancellationRequested) Show(sprite, isLoading: false);
        }
        catch (Exception) when (!token.IsCancellationRequested)
        {
            // The next one who binds it tries again.
            _loadUrl = "";
            Show(null, isLoading: false);
            throw;
        }
    }

    void Show(Sprite? sprite, bool isLoading)
    {
        LoadingAnimation?.SetActive(isLoading);
        Image.Sprite = sprite;
        Image.Enabled = sprite is not null;
    }
}
