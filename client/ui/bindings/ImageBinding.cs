namespace Corvel.UI;

/// <summary>Shows a sprite, or the one at a path that the view model names.</summary>
public sealed class ImageBinding : BindingBase, IFetching
{
    Image? _image;
    IResourceLoader<Sprite>? _loader;

    /// <summary>Where the picture that shows, or is on its way, comes from.</summary>
    string? _path;

    [Inject(optional: true)] ILoggingService _logger = EngineLoggingService.Instance;
    [Inject(optional: true)] IResourceService _resources = new LocalResourceService();

    /// <summary>Shows instead while another picture is on its way.</summary>
    public SceneObject? PlaceholderObject { get; set; }

    public bool IsFetching { get; private set; }

    /// <inheritdoc cref="_path"/>
    internal string? PicturePath => _path;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Sprite), typeof(string)];

    public override void Bind() => BindAsync().Forget();

    public override void FinalizeView() => Release();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Release();
    }

    async Task BindAsync()
    {
        if (!IsAlive) return;
        _image ??= Get<Image>();
        if (_image is null)
        {
            _logger.Warn(() => $"ImageBinding in game object {this.GetFullPathInHierarchy()} has no image component");
            return;
        }
        try
        {
            switch (GetValueFromDataContext<object>())
            {
                case string next and not "":
                    await ShowPathAsync(next, _image);
                    break;
                case null or "":
                    ShowSprite(null, _image);
                    Release();
                    break;
                case Sprite sprite:
                    ShowSprite(sprite, _image);
                    Release();
                    break;
                case var other:
                    throw new InvalidOperationException(
                        $"Binding {GetType().Name} in game object {this.GetFullPathInHierarchy()} received unexpected type {other}");
            }
        }
        catch (Exception exception)
        {
            _logger.Warn(() => IsAlive
                ? $"ImageBinding in game object {this.GetFullPathInHierarchy()} failed: {exception}"
                : $"ImageBinding unable to bind, gameObject already been destroyed: {exception}");
        }
    }

    /// <summary>Whatever arrives after another picture was asked for goes back at once.</summary>
    async Task ShowPathAsync(string next, Image image)
    {
        if (next == _path) return;
        (_path, IsFetching) = (next, true);
        PlaceholderObject?.SetActive(true);
        // What the template shows there is only a sample.
        if (PlaceholderObject is not null || _loader is null) image.Enabled = false;
        var arriving = _resources.CreateResourceLoader<Sprite>();
        try
        {
            await arriving.Load(image, next);
        }
        catch (Exception)
        {
            if (_path == next && IsAlive)
            {
                ShowSprite(null, image);
                Release();
            }
            throw;
        }
        if (_path != next || !IsAlive)
        {
            arriving.Dispose();
            return;
        }
        ShowSprite(arriving.Resource, image);
        _loader?.Dispose();
        _loader = arriving;
    }

    void ShowSprite(Sprite? sprite, Image image)
    {
        IsFetching = false;
        PlaceholderObject?.SetActive(false);
        image.Sprite = sprite;
        image.Enabled = sprite is not null;
    }

    void Release()
    {
        _loader?.Dispose();
        (_loader, _path, IsFetching) = (null, null, false);
    }
}
