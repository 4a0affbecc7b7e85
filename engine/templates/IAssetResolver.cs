namespace Corvel.Engine;

/// <summary>Finds what a template refers to by address.</summary>
public interface IAssetResolver
{
    /// <summary>The asset, or none when no file has the address.</summary>
    /// <exception cref="Exception">The file is there, but cannot be used.</exception>
    object? Resolve(Type type, string address);
}
