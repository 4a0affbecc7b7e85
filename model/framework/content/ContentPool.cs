namespace Orlend.Sdk.ModelFramework;

using System.Collections.Concurrent;

/// <summary>
/// Content objects that all sessions of a process share. Only one is built at a time; reading never waits.
/// </summary>
public sealed class ContentPool : IContentPool
{
    readonly ConcurrentDictionary<long, object?> contents = [];
    readonly SemaphoreSlim addition = new(1, 1);

    public object? Add(long key, Func<object?> dataProvider)
    {
        addition.Wait();
        try
        {
            if (!contents.TryGetValue(key, out var content))
                contents[key] = content = dataProvider();
            return content;
        }
        finally
        {
            addition.Release();
        }
    }

    public async Task<object?> AddAsync(long key, Func<Task<object?>> dataProvider)
    {
        await addition.WaitAsync().ConfigureAwait(false);
        try
        {
            if (!contents.TryGetValue(key, out var content))
                contents[key] = content = await dataProvider().ConfigureAwait(false);
            return content;
        }
        finally
        {
            addition.Release();
        }
    }

    public bool TryGet(long key, out object? result) => contents.TryGetValue(key, out result);
}
