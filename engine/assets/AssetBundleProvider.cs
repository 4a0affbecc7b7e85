namespace Corvel.Engine;

/// <summary>Opens bundles: those on the device where they lie, others from the network into the cache first.</summary>
public class AssetBundleProvider : AssetProvider
{
    /// <summary>The id that catalogs give their bundles.</summary>
    public static string StandardId { get; } = typeof(AssetBundleProvider).FullName!;

    public override string ProviderId => StandardId;

    public override async void Provide(ProvideRequest request)
    {
        try
        {
            var options = request.Location.Data as BundleRequestOptions ?? new() { BundleName = request.Location.PrimaryKey };
            var path = await FindOrDownloadAsync(request, options);
            var bundle = AssetBundle.Open(options.BundleName, path);
            Assets.LoadedBundleList.Add(bundle);
            request.Complete(new BundleResource(bundle));
        }
        catch (Exception exception)
        {
            request.Fail(exception);
        }
    }

    public override void Release(AssetLocation location, object? asset)
    {
        if (asset is not BundleResource { Bundle: { } bundle } resource) return;
        Assets.LoadedBundleList.Remove(bundle);
        bundle.Dispose();
        resource.Bundle = null;
    }

    static async Task<string> FindOrDownloadAsync(ProvideRequest request, BundleRequestOptions options)
    {
        var url = request.Url;
        if (!AssetDownload.IsRemote(url)) return url;
        var cache = Assets.BundleCache;
        if (await cache.FindAsync(options) is { } path) return path;
        Assets.DownloadStarted?.Invoke(request.Location);
        return await cache.StoreAsync(options,
            file => AssetDownload.CopyAsync(url, file, options.BundleSize, (bytes, _) => request.Report(bytes, options.BundleSize)));
    }
}
