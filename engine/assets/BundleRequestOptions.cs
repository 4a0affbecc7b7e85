namespace Corvel.Engine;

/// <summary>What a catalog knows about a bundle.</summary>
public sealed class BundleRequestOptions
{
    public string BundleName { get; set; } = "";

    /// <summary>Tells the builds of a bundle apart; the device keeps a bundle by its name and this.</summary>
    public string Hash { get; set; } = "";

    public uint Crc { get; set; }

    /// <summary>The length of the download, in bytes.</summary>
    public long BundleSize { get; set; }
}
