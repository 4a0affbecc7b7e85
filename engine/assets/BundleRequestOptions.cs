namespace Corvel.Engine;

/// <summary>What a catalog knows about a bundle.</summary>
public sealed class BundleRequestOptions
{
    /// <summary>The same in every build.</summary>
    public string BundleName { get; set; } = "";

    /// <summary>The SHA-256 digest of the bundle in hexadecimal digits. It tells builds apart, and a sound bundle from any other.</summary>
    public string Hash { get; set; } = "";

    /// <summary>The length of the download, in bytes.</summary>
    public long BundleSize { get; set; }
}
