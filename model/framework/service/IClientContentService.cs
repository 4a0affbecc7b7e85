namespace Orlend.Sdk.ModelFramework;

/// <summary>Puts the content documents of an answer together, from what it holds, what the device keeps and what must be downloaded.</summary>
public interface IClientContentService : IContentService
{
    /// <summary>True when the document waits under the transaction id.</summary>
    Task<bool> LoadContentAsync(
        Guid transactionId, string definitionType, string path, List<ClientContentItem> items,
        Action? onRequest, Action<int>? onResponse, CancellationToken cancellationToken);

    /// <summary>The versions of a document that need no download, the latest first.</summary>
    List<byte[]> GetCachedChecksums(string definitionType, string path);
}

/// <summary>One part of a document: its bytes, the address that has them, or only the checksum under which the device keeps them.</summary>
public sealed class ClientContentItem
{
    /// <summary>The MD5 digest of the bytes.</summary>
    public byte[]? Checksum;

    public byte[]? Content;

    public string? Url;
}
