namespace Corvel.Assets;

/// <summary>Fetches the bundles of art that content asks for, and tells how far it is.</summary>
public sealed class BundleDownloader
{
    [Inject] IClientAnalyticsManager _analytics = null!;
    [Inject] ILoggingService _log = null!;

    AssetHandle? _download;

    public bool IsDownloading { get; private set; }

    /// <summary>0 while nothing is on its way.</summary>
    public long DownloadedBytes => _download?.DownloadedBytes ?? 0;

    /// <summary>A bundle that no catalog knows can never come, so nobody waits for it.</summary>
    public bool IsBundleDownloaded(AddressableBundleLoadDefinition definition) => DownloadSize([definition]) == 0;

    /// <summary>How many bytes are still to come for all of them.</summary>
    public long DownloadSize(IEnumerable<AddressableBundleLoadDefinition> definitions) => Engine.Assets.DownloadSize(FilterMissingBundles(definitions));

    public async Task DownloadBundles(IReadOnlyList<AddressableBundleLoadDefinition> definitions, CancellationToken cancellationToken)
    {
        Report("Start");
        // Some failures come at once.
        IsDownloading = true;
        var download = _download = Engine.Assets.DownloadDependenciesAsync(FilterMissingBundles(definitions), autoRelease: false);
        try
        {
            await download.Task.WaitAsync(cancellationToken);
            Report("Success");
        }
        catch (Exception)
        {
            Report("Error");
            throw;
        }
        finally
        {
            (_download, IsDownloading) = (null, false);
            download.Release();
        }

        void Report(string status) => BundleDownloader.SendAnalyticsStatus(_analytics, status, string.Join(';', definitions.Select(definition => definition.BundleId)));
    }

    internal static void SendAnalyticsStatus(IClientAnalyticsManager analytics, string status, string content) => analytics
        .CreateEvent(ClientAnalyticsEventType.AddressableDownloadStatus)
        .AddProperty(ClientAnalyticsProperty.Status, status)
        .AddProperty(ClientAnalyticsProperty.Content, content)
        .Send();

    List<string> FilterMissingBundles(IEnumerable<AddressableBundleLoadDefinition> definitions)
    {
        var known = new List<string>();
        foreach (var bundle in definitions.Select(definition => definition.BundleId ?? ""))
        {
            if (Engine.Assets.Locate(bundle, typeof(object), out _)) known.Add(bundle);
            else _log.Error(() => "Unknown bundleId " + bundle);
        }
        return known;
    }
}
