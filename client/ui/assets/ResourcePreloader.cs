namespace Corvel.UI;

/// <summary>Loads the icons of items before they are shown, and holds them until it is disposed.</summary>
public sealed class ResourcePreloader : IDisposable
{
    readonly List<IDisposable> _disposables = [];
    bool _isDisposed;

    [Inject] CommonBindingFunctions _commonBindingFunctions = null!;
    [Inject] IResourceService _lookupService = null!;

    public ResourcePreloader(IocContainer iocContainer) => iocContainer.Inject(this);

    /// <summary>Animated icons are no sprites, and are left out.</summary>
    public async Task PreloadSpritesAsync(IEnumerable<InventoryItem>? items)
    {
        foreach (var item in items ?? [])
        {
            if (_commonBindingFunctions.HasAnimatedIcon(item.DefinitionId)) continue;
            var loader = _lookupService.CreateResourceLoader<Sprite>();
            await loader.Load(null, _commonBindingFunctions.GetItemIconPath(item.DefinitionId) ?? "");
            if (_isDisposed) loader.Dispose();
            else _disposables.Add(loader);
        }
    }

    /// <summary>What is still on its way goes when it arrives.</summary>
    public void Dispose()
    {
        _isDisposed = true;
        _disposables.ForEach(loader => loader.Dispose());
    }
}
