/*
 * Sets the sprite of an Image from a bound value: a Sprite is shown directly, a string is loaded
 * through a resource loader, and null hides the image. Bind starts the work without waiting, so
 * loads can overlap; the path field names the one still wanted, and a result for another path is
 * disposed. The loader of a loaded picture is kept until a later load replaces it or Release gives
 * it back.
 */
namespace Corvel.UI;

using Brox.Sdk;
using Corvel.Engine;
using Orlend.Sdk.Ioc;

/// <summary>Shows a sprite, or the one at a path that the view model names.</summary>
public sealed class ImageBinding : BindingBase
{
    Image? image;
    IResourceLoader<Sprite>? loader;

    /// <summary>Where the picture that shows, or is on its way, comes from.</summary>
    string? path;

    [Inject(optional: true)] ILoggingService logger = EngineLoggingService.Instance;
    [Inject(optional: true)] IResourceService resources = new LocalResourceService();

    /// <summary>Shows instead while another picture is on its way.</summary>
    public SceneObject? PlaceholderObject { get; set; }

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
        image ??= Get<Image>();
        if (image is null)
        {
            logger.Warn(() => $"ImageBinding in game object {this.GetFullPathInHierarchy()} has no image component");
            return;
        }
        try
        {
            switch (GetValueFromDataContext<object>())
            {
                case string next:
                    await ShowPathAsync(next, image);
                    break;
                case null:
                    // Clearing the path makes a load still under way fail the check after its
                    // await, so it cannot cover this empty picture.
                    path = null;
                    ShowSprite(null, image);
                    break;
                case Sprite sprite:
                    path = null;
                    ShowSprite(sprite, image);
                    break;
                case var other:
                    throw new InvalidOperationException(
                        $"Binding {GetType().Name} in game object {this.GetFullPathInHierarchy()} received unexpected type {other}");
            }
        }
        catch (Exception exception)
        {
            logger.Warn(() => IsAlive
                ? $"ImageBinding in game object {this.GetFullPathInHierarchy()} failed: {exception}"
                : $"ImageBinding unable to bind, gameObject already been destroyed: {exception}");
        }
    }

    /// <summary>Whatever arrives after another picture was asked for goes back at once.</summary>
    async Task ShowPathAsync(string next, Image image)
    {
        if (next == path) return;
        path = next;
        PlaceholderObject?.SetActive(true);
        // What the template shows there is only a sample.
        if (PlaceholderObject is not null || loader is null) image.Enabled = false;
        // Each load has its own loader, so the sprite loaded before stays held while the next one
        // arrives.
        var arriving = resources.CreateResourceLoader<Sprite>();
        try
        {
            await arriving.Load(image, next);
        }
        catch (Exception)
        {
            // Forgetting the failed path lets the next Bind try it again; a newer request keeps
            // its own.
            if (path == next) path = null;
            throw;
        }
        if (path != next || !IsAlive)
        {
            arriving.Dispose();
            return;
        }
        ShowSprite(arriving.Resource, image);
        // The old sprite goes back only after the image has let go of it.
        loader?.Dispose();
        loader = arriving;
    }

    void ShowSprite(Sprite? sprite, Image image)
    {
        PlaceholderObject?.SetActive(false);
        image.Sprite = sprite;
        image.Enabled = sprite is not null;
    }

    void Release()
    {
        // This also ends the claim of a running load: with path null, its result is disposed on
        // arrival.
        loader?.Dispose();
        (loader, path) = (null, null);
    }
}
