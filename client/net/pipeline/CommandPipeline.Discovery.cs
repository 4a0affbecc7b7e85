namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    public Guid Discover<T>(DiscoveryQueryBuilder<T> queryBuilder, Action<T[]?> callback)
    {
        var builder = new DiscoveryBuilder(_options.Serializer)
        {
            TypeName = typeof(T).Name,
            QueryName = queryBuilder.QueryName,
            Params = queryBuilder.Build(),
            Request = RequestFor(callback),
        };
        Discover<T>(builder);
        return builder.TransactionId;
    }

    /// <summary>Sends a prepared discovery; its own request receives the result.</summary>
    public void Discover<T>(DiscoveryBuilder builder)
    {
        _log.Debug(() => $"Discover {builder.TransactionId}");
        _contentRequests.Add(builder.TransactionId, builder.Request);
        NextRequest(builder);
        foreach (var filter in _filters)
            filter.FilterDiscovery(builder);
        Send<T>(builder, builder.TransactionId, builder.Request);
    }

    public Task<T[]?> DiscoverAsync<T>(DiscoveryQueryBuilder<T> queryBuilder)
    {
        var found = new TaskCompletionSource<T[]?>();
        Discover(queryBuilder, found.SetResult);
        return UntilLogout(found.Task);
    }

    public Guid GetDiscoverable<T>(string[] ids, Action<T[]?> callback) => GetDiscoverable<T>(ids, RequestFor(callback));

    public Guid GetDiscoverable<T>(string[] ids, ContentRequest request)
    {
        var transactionId = Guid.NewGuid();
        _log.Debug(() => "Get discoverable " + transactionId);
        _contentRequests.Add(transactionId, request);
        var builder = NextRequest(new GetDiscoverableBuilder(transactionId) { Ids = ids, Request = request });
        foreach (var filter in _filters)
            filter.FilterGetDiscoverable(builder);
        Send<T>(builder, transactionId, request);
        return transactionId;
    }

    public Task<T[]?> GetDiscoverablesAsync<T>(string[] ids)
    {
        var found = new TaskCompletionSource<T[]?>();
        GetDiscoverable<T>(ids, found.SetResult);
        return UntilLogout(found.Task);
    }

    void Send<T>(CommandPipelineBuilderBase builder, Guid transactionId, ContentRequest request)
    {
        var wrapper = builder.Build();
        wrapper.ResultCallback = reader => OnDiscover<T>(transactionId, reader);
        QueueAndDispatch(wrapper);
        Report(ClientAnalyticsEventType.DiscoverStart, request.Type);
    }

    void OnDiscover<T>(Guid transactionId, BroxMessageReader reader)
    {
        _log.Debug(() => $"OnDiscover {transactionId}");
        var request = _contentRequests[transactionId];
        _log.Debug(() => "request.Type " + request.Type);
        try
        {
            var (found, size) = (new List<T>(), 0);
            while (reader.HasMoreData)
            {
                var data = reader.ReadBytesCopy();
                size += data.Length;
                found.Add((T)Game.ContentManager.GetContentForDefinitionType(request.Type, data)!);
            }
            Report(ClientAnalyticsEventType.DiscoverComplete, request.Type, size);
            _log.Debug(() => $"{found.Count} discovery results found");
            request.Callback?.Invoke(found.ToArray());
        }
        finally
        {
            _contentRequests.Remove(transactionId);
        }
    }

    static ContentRequest RequestFor<T>(Action<T[]?> callback) =>
        new() { Path = typeof(T).Name, Type = typeof(T).Name, Callback = found => callback((T[]?)found) };
}
