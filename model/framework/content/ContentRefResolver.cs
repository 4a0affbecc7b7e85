namespace Orlend.Sdk.ModelFramework;

using System.Collections.Concurrent;
using System.Text;

/// <summary>
/// Binds the content references of a session to their items. A reference whose type has no source yet can wait:
/// it is bound as soon as a source for the type arrives.
/// </summary>
public sealed class ContentRefResolver : IContentRefResolver
{
    const int ListedIds = 5;

    readonly ConcurrentDictionary<Type, IResolvableItemSource> _sources = [];
    readonly ConcurrentDictionary<Type, Queue<IContentRef>> _deferred = [];
    readonly ILoggingService? _log;

    /// <summary>How many references still wait for a source.</summary>
    public int DeferredCount => _deferred.Values.Sum(queue => queue.Count);

    public ContentRefResolver(ILoggingService? log) => _log = log;

    public void AddSource(IResolvableItemSource source)
    {
        ArgumentNullException.ThrowIfNull(source);
        foreach (var type in source.KnownTypes)
        {
            if (!_sources.TryAdd(type, source))
                throw new InvalidOperationException(
                    $"Type {type.FullName} is already registered to resolver of type {_sources[type].GetType().FullName}");
            _log?.Debug(() => $"Added ref source {source.GetType().FullName} for type {type.FullName}");
        }
        foreach (var type in source.KnownTypes)
        {
            if (!_deferred.TryRemove(type, out var queue)) continue;
            foreach (var contentRef in queue)
                Bind(contentRef, source);
        }
    }

    public bool Resolve(IContentRef contentRef, bool allowDeferral)
    {
        ArgumentNullException.ThrowIfNull(contentRef);
        if (_sources.TryGetValue(contentRef.ExpectedType, out var source))
        {
            Bind(contentRef, source);
            return true;
        }
        if (!allowDeferral)
            throw new InvalidOperationException(
                $"Content reference {contentRef.ExpectedType.Name} id {contentRef.RefId} could not be resolved and " +
                "deferral was not allowed.");
        _deferred.GetOrAdd(contentRef.ExpectedType, _ => []).Enqueue(contentRef);
        return false;
    }

    /// <summary>Without deferral all types are checked before the first reference is bound.</summary>
    public int Resolve(IEnumerable<IContentRef>? contentRefs, bool allowDeferral)
    {
        if (contentRefs is null) return 0;
        var references = contentRefs.ToList();
        if (!allowDeferral) ThrowIfSourceMissing(references);
        return references.Count(reference => Resolve(reference, allowDeferral: true));
    }

    public void ThrowIfUnresolved()
    {
        if (DeferredCount == 0) return;
        var message = new StringBuilder(
            "Expected all references of ContentRefResolver, but the following are unresolved:");
        foreach (var (type, queue) in _deferred)
        {
            var ids = string.Join(",", queue.Take(ListedIds).Select(reference => reference.RefId));
            message.AppendLine().Append($"type {type.FullName}, {queue.Count} item(s), ids: {ids}");
            if (queue.Count > ListedIds) message.Append("...");
        }
        throw new InvalidOperationException(message.ToString());
    }

    void ThrowIfSourceMissing(List<IContentRef> references)
    {
        var unknown = references
            .Select(reference => reference.ExpectedType)
            .Where(type => !_sources.ContainsKey(type))
            .Distinct()
            .Select(type => type.Name)
            .ToList();
        if (unknown.Count > 0)
            throw new InvalidOperationException(
                "Sources for the following types are not registered and deferral was not allowed: " +
                string.Join(", ", unknown));
    }

    static void Bind(IContentRef contentRef, IResolvableItemSource source) =>
        contentRef.Attach(source.Resolve(contentRef.ExpectedType, contentRef.RefId));
}
