namespace Corvel.Localization.Fonts;

/// <summary>
/// Lends one kind of base font the additional fonts of a language, and takes them back. The kind is a pair: the font that
/// came with the program and the one that was downloaded; both may be the same.
/// </summary>
public sealed class BaseFontProvider(Component? owner) : IDisposable
{
    IReadOnlyList<LoadedResource<FontAsset>> _loadedfonts = [];
    List<FontAsset>? _originalFallbacks;
    FontAsset? _builtInfont;
    FontAsset? _addressablefont;

    /// <summary>When a font cannot be loaded, the log tells of it and everything stays as it was.</summary>
    public async Task Load(
        FontAsset builtInFont, FontAsset addressableFont, FontFallbackConfiguration configuration,
        IAddressableResourceService resourceService, CancellationToken token)
    {
        try
        {
            var fonts = await LoadFallbacks(configuration, resourceService, token);
            ResetFallback();
            UnloadFonts();
            (_builtInfont, _addressablefont, _loadedfonts) = (builtInFont, addressableFont, fonts);
            _originalFallbacks = builtInFont.Fallbacks;
            builtInFont.Fallbacks = [.. fonts.Select(font => font.Asset!)];
            addressableFont.Fallbacks = [.. builtInFont.Fallbacks];
        }
        catch (Exception exception)
        {
            Log.Error($"The fonts to go with {builtInFont.Name} could not be loaded", exception);
        }
    }

    public void Dispose()
    {
        ResetFallback();
        UnloadFonts();
    }

    async Task<IReadOnlyList<LoadedResource<FontAsset>>> LoadFallbacks(
        FontFallbackConfiguration configuration, IAddressableResourceService resourceService, CancellationToken token)
    {
        var loads = configuration.Fallbacks.ConvertAll(font => resourceService.LoadResource<FontAsset>(font, owner, token));
        try
        {
            return await Task.WhenAll(loads);
        }
        catch (Exception)
        {
            foreach (var load in loads)
                if (load.IsCompletedSuccessfully) load.Result.Dispose();
            throw;
        }
    }

    void ResetFallback()
    {
        if (_originalFallbacks is null) return;
        _builtInfont!.Fallbacks = _originalFallbacks;
        _addressablefont!.Fallbacks = _originalFallbacks;
        _originalFallbacks = null;
    }

    void UnloadFonts()
    {
        foreach (var font in _loadedfonts) font.Dispose();
        _loadedfonts = [];
    }
}
