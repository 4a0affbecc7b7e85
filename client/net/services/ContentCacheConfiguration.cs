namespace Orlend.Sdk.Cache;

/// <summary>What the device keeps of the content that a game service sends. A type without an entry is downloaded at each start.</summary>
public sealed class ContentCacheConfiguration : DataAsset, IContentCacheConfiguration
{
    public List<ContentTypeConfiguration> ContentTypes { get; set; } = [];

    public string GameVersion => AppInfo.Version;

    public int? GetMaxCacheItems(string contentType) => ContentTypes.Find(entry => entry.ContentType == contentType)?.MaxCacheItems;
}

[SettingGroup]
public sealed class ContentTypeConfiguration
{
    public string ContentType { get; set; } = "";

    /// <summary>A document comes in several items, and each version of an item counts.</summary>
    public int MaxCacheItems { get; set; }
}
