namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    static readonly string[] Protocols = ["http://", "https://", "//"];

    readonly Dictionary<Guid, ContentRequest> _contentRequests = [];
    string? _cdnUrlBaseAddress;

    public async Task<T?> LoadContentAsync<T>(string path, CancellationToken cancellationToken) =>
        (T?)await LoadContentAsync(typeof(T).Name, path, cancellationToken);

    public Task<object?> LoadContentAsync(string contentType, string path, CancellationToken cancellationToken) =>
        LoadContentAsync(contentType, path, isOptional: false, cancellationToken);

    /// <summary>For what nobody needs to play, such as news: none when it cannot be had or read, and no error for the player.</summary>
    public Task<object?> TryLoadContentAsync(string contentType, string path, CancellationToken cancellationToken) =>
        LoadContentAsync(contentType, path, isOptional: true, cancellationToken);

    async Task<object?> LoadContentAsync(string contentType, string path, bool isOptional, CancellationToken cancellationToken)
    {
        _log.Trace(() => "LoadContentAsync");
        var definition = Game.ContentManager.GetDefinition(contentType);
        var transactionId = Guid.NewGuid();
        var request = new ContentRequest { Path = path, Type = contentType, IsOptional = isOptional };
        _contentRequests.Add(transactionId, request);
        if (_context.Offline)
        {
            // The service would only name the file, and that lies on this disk.
            Report(ClientAnalyticsEventType.LoadContentStart, contentType);
            return await HandleContentResult(transactionId, [new() { Checksum = [], Url = ResolveCdnUrl(path) }]);
        }

        var builder = NextRequest(new ContentLoadBuilder
        {
            LoadType = definition.Load == ContentLoad.Client ? PlatformCommand.LoadContentClientOnly : PlatformCommand.LoadContent,
            TransactionId = transactionId,
            Request = request,
            Checksums = _contentService.GetCachedChecksums(contentType, path),
            MaxCount = definition.MaxCount,
        });
        foreach (var filter in _filters)
            filter.FilterContentLoad(builder);

        var reply = new TaskCompletionSource<BroxMessageReader>();
        using var registration = cancellationToken.Register(() => reply.TrySetCanceled(cancellationToken));
        var wrapper = builder.Build();
        wrapper.ResultCallback = reader =>
        {
            // Nobody waits for a late answer; its request is forgotten with it.
            if (!reply.TrySetResult(reader)) _contentRequests.Remove(transactionId);
        };
        _log.Trace(() => $"Loading {contentType} path {path} with command sequence {builder.SequenceNumber}");
        QueueAndDispatch(wrapper);
        Report(ClientAnalyticsEventType.LoadContentStart, contentType);
        var items = ReadContentItems(await UntilLogout(reply.Task));
        if (items.Find(item => item.Url is { } url && !IsSafe(url)) is { } stray)
        {
            _contentRequests.Remove(transactionId);
            FailContent(request, $"The service names {stray.Url} for {contentType} {path}: that is no address from which the game takes anything.");
            return null;
        }
        return await HandleContentResult(transactionId, items);
    }

    /// <summary>What a service names comes from the web. Only the game itself reads files of this disk.</summary>
    static bool IsSafe(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && WebAddress.IsSafe(address);

    /// <summary>Drops the result of a request that nobody waits for any more.</summary>
    public void CancelContentRequest(Guid transactionId)
    {
        if (_contentRequests.TryGetValue(transactionId, out var request)) request.Callback = null;
    }

    /// <summary>Puts the content address in front of a relative one; absolute addresses stay as they are.</summary>
    public string? ResolveCdnUrl(string? url)
    {
        if (string.IsNullOrEmpty(url)) return null;
        return Protocols.Any(protocol => url.StartsWith(protocol, StringComparison.OrdinalIgnoreCase)) ? url : _cdnUrlBaseAddress + url;
    }

    async Task<object?> HandleContentResult(Guid transactionId, List<ClientContentItem> items)
    {
        var request = _contentRequests[transactionId];
        Report(ClientAnalyticsEventType.LoadContentComplete, request.Type, items.Sum(item => item.Content?.Length ?? 0));

        var logout = _statusUpdaterCancellationTokenSource.Token;
        var loaded = await _contentService.LoadContentAsync(
            transactionId, request.Type, request.Path, items,
            () => Report(ClientAnalyticsEventType.CdnLoadStart, request.Type, 0),
            totalBytes => Report(ClientAnalyticsEventType.CdnLoadComplete, request.Type, totalBytes),
            logout);
        if (!loaded)
        {
            logout.ThrowIfCancellationRequested();
            FailContent(request, $"Failed to download content {request.Type} {request.Path}");
            return null;
        }
        _log.Debug(() => $"Content loaded {request.Type} {request.Path}");
        return OnLoadContent(transactionId, request);
    }

    void FailContent(ContentRequest request, string text)
    {
        if (request.IsOptional) _log.Warn(() => text);
        else Fail(SdkTransportError.Unknown, text);
    }

    List<ClientContentItem> ReadContentItems(BroxMessageReader reader)
    {
        var items = new List<ClientContentItem>();
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var isLink = reader.ReadBool();
            var item = new ClientContentItem { Checksum = reader.ReadBytesCopy() };
            if (isLink)
                item.Url = ResolveCdnUrl(reader.ReadString());
            else if (reader.ReadBytesCopy() is { Length: > 0 } content)
                item.Content = content;
            items.Add(item);
        }
        return items;
    }

    object? OnLoadContent(Guid transactionId, ContentRequest request)
    {
        try
        {
            Report(ClientAnalyticsEventType.DeserializeContentStart, request.Type);
            Game.ConsumeContent(_context, transactionId, request.Type, request.Path);
            Report(ClientAnalyticsEventType.DeserializeContentComplete, request.Type);
            return Game.ContentManager.GetContent<object>(request.Path);
        }
        catch (Exception exception)
        {
            FailContent(request, $"Failed to consume content {request.Type} {request.Path} {exception}");
            return null;
        }
        finally
        {
            _contentRequests.Remove(transactionId);
        }
    }

    /// <summary>Gives a request the next number and the time.</summary>
    T NextRequest<T>(T builder) where T : CommandPipelineBuilderBase
    {
        builder.SequenceNumber = ++_sequence;
        builder.Time = NetworkTime;
        return builder;
    }
}
