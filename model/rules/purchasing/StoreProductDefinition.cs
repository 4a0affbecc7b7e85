namespace Orlend.Sdk.Purchasing;

using System.Security.Cryptography;
using System.Text;

/// <summary>A product of the platform's store.</summary>
[ContentType("Store Product", "Shop", "{ContentType}", true)]
public sealed class StoreProductDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    public FixedPoint UsdPrice { get; init; }

    /// <summary>The same id gives the same GUID on every device and on the service.</summary>
    public Guid GetGuid()
    {
        var digest = MD5.HashData(Encoding.UTF8.GetBytes(Id));
        digest[6] = 0x40;
        digest[8] = 0x80;
        return new Guid(digest);
    }

    public StoreProduct GetBroxStoreProduct(StoreType store) => new(GetGuid(), store, Id, (double)UsdPrice);
}
