namespace Corvel.Model;

using System.Reflection;

/// <summary>
/// Stands for a document that has arrived and that nobody has read. The first reader has its provider built and validated;
/// if that fails, every later reader is told the same.
/// </summary>
public sealed class LazyContentLoader(
    IContentManager contentManager, Type containerType, Type providerType,
    Func<byte[], IContentManager, object> deserializeAndMerge, byte[] data, ILoggingService? log)
{
    // The bytes of the document are held by this function alone, and it is dropped once the provider exists.
    readonly Lazy<IContentProvider> _lazyDeserializer = new(() =>
    {
        var container = deserializeAndMerge(data, contentManager);
        var provider = (IContentProvider)(providerType == containerType ? container : Create(providerType, container));
        provider.Initialize();
        provider.Validate(containerType.FullName!, log);
        return provider;
    });

    public IContentProvider Value => _lazyDeserializer.Value;

    static object Create(Type providerType, object container) => Activator.CreateInstance(
        providerType, BindingFlags.Instance | BindingFlags.Public | BindingFlags.DoNotWrapExceptions, null, [container], null)!;
}
