namespace Orlend.Sdk.ModelFramework;

/// <summary>Keeps the latest versions of one type of content on the device.</summary>
public interface IContentCache
{
    List<byte[]> GetChecksums(string id);

    byte[]? GetContent(byte[] checksum);

    byte[]? GetContentById(string id);

    byte[]? GetContentByUrl(string url);

    /// <summary>Stores a version and makes it the latest. Without a checksum the content's own is used.</summary>
    void SetContent(string? id, string? url, byte[]? checksum, byte[] content);
}
