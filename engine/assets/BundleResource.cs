namespace Corvel.Engine;

/// <summary>What a bundle request is answered with.</summary>
public sealed class BundleResource(AssetBundle bundle)
{
    public AssetBundle? Bundle { get; internal set; } = bundle;
}
