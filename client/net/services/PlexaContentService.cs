namespace Orlend.Sdk.Pipeline;

/// <summary>Brings content to this device, for as long as the program runs.</summary>
public sealed class PlexaContentService : ClientContentService
{
    static readonly PerWorld<PlexaContentService> Instances = new();

    public PlexaContentService()
        : base(CacheRootPath, Resources.Load<ContentCacheConfiguration>(nameof(ContentCacheConfiguration)), new PlexaLoggingService(nameof(ClientContentService)))
    {
    }

    public static PlexaContentService Instance => Instances.Current;

    /// <summary>Documents, pictures and the records of other players, each in a folder of its own.</summary>
    public static string CacheRootPath => Path.Combine(AppInfo.CachePath, "ContentCache");
}
