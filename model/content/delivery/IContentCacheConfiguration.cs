namespace Orlend.Sdk.Cache;

/// <summary>Says which types of content the device keeps, and how many versions of each.</summary>
public interface IContentCacheConfiguration
{
    string GameVersion { get; }

    /// <summary>0 keeps nothing; none where nobody has thought of the type.</summary>
    int? GetMaxCacheItems(string contentType);
}
