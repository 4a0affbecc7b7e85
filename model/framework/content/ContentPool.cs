namespace Orlend.Sdk.ModelFramework;

using System.Collections.Concurrent;

/// <summary>
/// Content objects that all sessions of a process share. Only one is built at a time; reading never waits.
/// </summary>
public sealed class ContentPool : IContentPool
{
    readonly ConcurrentDictionary<long, object?> _contents = [];
    readonly SemaphoreSlim _addition = new(1, 1);

    public object? Add(long key, Func<object?> dataProvider)
    {
        _addition.Wait();
        try
        {
            if (!_contents.TryGetValue(key, out var content)) _contents[key] = content = dataProvider();
            return content;
        }
        finally
        {
            _addition.Release();
        }
    }

    public async Task<object?> AddAsync(long key, Func<Task<object?>> dataProvider)
    {
        await _addition.WaitAsync().ConfigureAwait(false);
        try
        {
            if (!_contents.TryGetValue(key, out var content))
                _contents[key] = content = await dataProvider().ConfigureAwait(false);
            return content;
        }
        finally
        {
            _addition.Release();
        }
    }

    public bool TryGet(long key, out object? result) => _contents.TryGetValue(key, out result);
}
