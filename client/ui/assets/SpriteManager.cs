namespace Corvel.Common;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Fetches pictures that do not come with the game. Each is fetched once and shared by all who show it; the device keeps the
/// latest for the next start.
/// </summary>
/// <param name="session">Ends all downloads.</param>
public sealed class SpriteManager(CommandPipeline pipeline, CancellationToken session)
{
    const string ListPath = nameof(DownloadableImage);
    const string CacheType = "DownloadedImages";
    const int Attempts = 3;

    readonly SharedDownloads<Sprite> _downloads = new();
    readonly Dictionary<Uri, Sprite> _sprites = [];

    /// <summary>The content may list pictures under a name, as if they had been installed.</summary>
    public Task LoadListAsync() => pipeline.TryLoadContentAsync(nameof(DownloadableImage), ListPath, session);

    public bool TryFind(string name, [NotNullWhen(true)] out string? url)
    {
        url = null;
        return pipeline.ContentManager?.GetContent<Dictionary<string, string>>(ListPath)?.TryGetValue(name, out url) == true;
    }

    public bool IsDownloaded(Sprite sprite) => _sprites.ContainsValue(sprite);

    /// <param name="url">Absolute, or below the game service's content address.</param>
    /// <exception cref="IOException">It cannot be had, or it is no picture that the game would show.</exception>
    public async Task<Sprite> DownloadAsync(string url, CancellationToken token)
    {
        var address = ResolveUrl(url);
        if (_sprites.TryGetValue(address, out var known)) return known;
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(token, session);
        return _sprites[address] = await _downloads.GetAsync(address.AbsoluteUri, ending => DownloadPictureAsync(address.AbsoluteUri, ending), patience.Token);
    }

    Uri ResolveUrl(string url) =>
        (Uri.TryCreate(url, UriKind.Absolute, out var address) || Uri.TryCreate(pipeline.ResolveCdnUrl(url), UriKind.Absolute, out address)) && WebAddress.IsSafe(address)
            ? address
            : throw new ArgumentException("Could not resolve url " + url, nameof(url));

    static async Task<Sprite> DownloadPictureAsync(string url, CancellationToken token)
    {
        var content = PlexaContentService.Instance;
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                // Unpacking takes longer than a frame has time for.
                var texture = await Task.Run(() => content.LoadCdnContentAsync(url, CacheType, file => OutsidePictures.Read(url, file), token), token);
                if (texture is not null) return new(url, texture);
            }
            catch (Exception exception) when (!token.IsCancellationRequested)
            {
                Log.Warning($"{url} did not come: {exception.Message}");
            }
            if (attempt == Attempts)
                throw new IOException($"Failed to download sprite from {url}! ({attempt} attempts).");
        }
    }
}
