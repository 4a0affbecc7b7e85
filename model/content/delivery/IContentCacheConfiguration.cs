namespace Orlend.Sdk.Cache;

/// <summary>Says which types of content the device keeps, and how many versions of each.</summary>
public interface IContentCacheConfiguration
{
    string GameVersion { get; }

    ContentTypeConfiguration? GetConfiguration(string contentType);
}

public sealed class ContentTypeConfiguration
{
    public string ContentType { get; set; } = "";

    /// <summary>0 keeps nothing.</summary>
    public int MaxCacheItems { get; set; }
}
