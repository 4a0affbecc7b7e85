namespace Corvel.Engine;

/// <summary>Where an asset is, and who can fetch it.</summary>
/// <param name="PrimaryKey">The key under which catalogs list it.</param>
/// <param name="InternalId">The path or URL that its provider understands.</param>
/// <param name="ProviderId">The first provider in <see cref="Assets.Providers"/> with this id fetches it.</param>
/// <param name="Type">What is there; a request for a base class finds it, too.</param>
public sealed record AssetLocation(string PrimaryKey, string InternalId, string ProviderId, Type Type)
{
    /// <summary>What the provider must know besides, such as <see cref="BundleRequestOptions"/>.</summary>
    public object? Data { get; init; }

    /// <summary>What has to be there first: the bundles that hold the asset.</summary>
    public IReadOnlyList<AssetLocation> Dependencies { get; init; } = [];
}
