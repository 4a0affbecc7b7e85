namespace Orlend.Sdk.ModelFramework;

/// <summary>Content objects that all sessions of a process share.</summary>
public interface IContentPool
{
    object? Add(long key, Func<object?> dataProvider);

    Task<object?> AddAsync(long key, Func<Task<object?>> dataProvider);

    bool TryGet(long key, out object? result);
}
