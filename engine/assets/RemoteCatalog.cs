namespace Corvel.Engine;

/// <summary>
/// A catalog on the network. The file beside it that ends in ".hash" changes with every build, so that a look at it tells
/// whether there is anything new.
/// </summary>
/// <param name="Url">Ends in ".json".</param>
public sealed record RemoteCatalog(string Name, string Url)
{
    internal string HashUrl => Path.ChangeExtension(Url, ".hash");
}
