namespace Orlend.Sdk.ModelFramework;

using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Takes each content document of a session once, turns it into an object and serves that object by path.
/// Objects are kept by a hash of their bytes, so that game servers can share them between sessions.
/// </summary>
public sealed class ContentManager : IContentManager
{
    /// <summary>Missing on the device, where each session keeps its own objects.</summary>
    readonly IContentPool? _contentPool;

    readonly Dictionary<string, ContentDefinition> _definitionsByType;

    // A document that is read on another thread looks for patches here, while the next one may arrive.
    readonly ConcurrentDictionary<long, object?> _contentsByHash = [];
    readonly ConcurrentDictionary<string, ContentDefinition> _definitionsByPath = [];
    readonly ConcurrentDictionary<string, long> _contentHashesByPath = [];

    public IContentRefResolver? ContentRefResolver { get; private set; }

    public ContentManager(ContentDefinition[] definitions, IContentPool? contentPool)
    {
        _definitionsByType = definitions.ToDictionary(definition => definition.Type);
        _contentPool = contentPool;
    }

    public void SetResolver(IContentRefResolver resolver)
    {
        ArgumentNullException.ThrowIfNull(resolver);
        ContentRefResolver = resolver;
    }

    public ContentDefinition GetDefinition(string definitionType) => _definitionsByType[definitionType];

    /// <summary>Takes over one document. A path is served only once its object was built: after a failure it can be tried again.</summary>
    public void ConsumeContent(byte[]? data, string definitionType, string path)
    {
        ArgumentNullException.ThrowIfNull(data);
        ThrowIfEmpty(definitionType, nameof(definitionType));
        ThrowIfEmpty(path, nameof(path));

        var definition = GetDefinition(definitionType);
        if (_contentHashesByPath.ContainsKey(path))
            throw new InvalidOperationException($"Content to path {path} has already been loaded");

        var hash = ComputeHash(definition, data, path);
        if (PoolOf(definition) is { } pool)
            pool.Add(hash, () => definition.Deserialize(data, this));
        else if (!definition.Shareable || !_contentsByHash.ContainsKey(hash))
            _contentsByHash[hash] = definition.Deserialize(data, this);

        _contentHashesByPath[path] = hash;
        _definitionsByPath[path] = definition;
    }

    /// <summary>Builds an object without keeping it.</summary>
    public object? GetContentForDefinitionType(string definitionType, byte[] data) =>
        GetDefinition(definitionType).Deserialize(data, this);

    public T? GetContent<T>(string path) => GetContent<T>(path, false);

    public T? GetContent<T>(string path, bool allowOnlySharedModelContent)
    {
        if (!_definitionsByPath.TryGetValue(path, out var definition))
            throw new InvalidOperationException($"Content type {typeof(T).FullName} path {path} not found");
        if (allowOnlySharedModelContent && !definition.AvailableForSharedModels)
            throw new InvalidOperationException(
                $"Content type definition {definition.Type} is not available for shared models. To use it, allow shared " +
                "model usage explicitly through ContentDefinition.AvailableForSharedModels.");
        if (!_contentHashesByPath.TryGetValue(path, out var hash))
            throw new InvalidOperationException($"Content type {typeof(T).FullName} path {path} not loaded");

        object? content;
        if (!(PoolOf(definition)?.TryGet(hash, out content) ?? _contentsByHash.TryGetValue(hash, out content)))
            throw new InvalidOperationException(
                $"Content type {typeof(T).FullName} path {path} hash {hash} payload not found");
        return (T?)content;
    }

    /// <summary>Forgets the object of a path. Pooled objects stay, since other sessions may use them.</summary>
    public bool ReleaseContent(string path)
    {
        if (!_contentHashesByPath.TryGetValue(path, out var hash) || !_contentsByHash.ContainsKey(hash)) return false;
        _contentHashesByPath.TryRemove(path, out _);
        if (!_contentHashesByPath.Values.Contains(hash)) _contentsByHash.TryRemove(hash, out _);
        return true;
    }

    /// <summary>Identifies a document by its type, its bytes and the documents it depends on, and by its path unless it is shareable.</summary>
    public long ComputeHash(ContentDefinition definition, byte[] source, string path)
    {
        var hash = SliceOfSha1(Encoding.UTF8.GetBytes(definition.Type), 0);
        if (!definition.Shareable) hash ^= SliceOfSha1(Encoding.UTF8.GetBytes(path), 1);
        hash ^= SliceOfSha1(source, 8);
        foreach (var dependency in definition.Dependencies)
        {
            if (!_contentHashesByPath.TryGetValue(dependency.Path, out var dependencyHash))
                throw new InvalidOperationException(
                    $"Content {definition.Type} depends on {dependency.Definition.Type}, which has not been loaded");
            hash ^= dependencyHash;
        }
        return hash;
    }

    IContentPool? PoolOf(ContentDefinition definition) => definition.Shareable ? _contentPool : null;

    static long SliceOfSha1(byte[] data, int offset) =>
        BinaryPrimitives.ReadInt64LittleEndian(SHA1.HashData(data).AsSpan(offset));

    static void ThrowIfEmpty([NotNull] string? text, string parameter)
    {
        if (string.IsNullOrEmpty(text)) throw new ArgumentException("Cannot be null or empty string", parameter);
    }
}
