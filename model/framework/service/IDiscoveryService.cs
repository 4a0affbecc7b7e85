/*
 * Saves, creates, fetches and queries small records that are found by id or by a typed query. The
 * operations come in pairs, one that names the sink and one that leaves it out, and the writing
 * ones accept a Guid or a string as id. Methods ending in Async give a task to await; the others
 * hand back no task, so a caller cannot wait on them.
 */
namespace Brox.Sdk;

/// <summary>Marks a small searchable record, kept apart from the models, by which players find each other.</summary>
public interface IDiscoverable;

/// <summary>Where a discoverable record is stored.</summary>
public enum DiscoverySink
{
    /// <summary>
    /// The values start at 1, so an unset DiscoverySink, which is 0, matches none of them.
    /// </summary>
    Player = 1,
    Shared = 2,
    World = 3,
}

/// <summary>Stores and finds discoverable records.</summary>
public interface IDiscoveryService
{
    void SaveDiscoverable(Guid id, IDiscoverable discoverable);

    void SaveDiscoverable(string id, IDiscoverable discoverable);

    void SaveDiscoverable(DiscoverySink sink, Guid id, IDiscoverable discoverable);

    void SaveDiscoverable(DiscoverySink sink, string id, IDiscoverable discoverable);

    void CreateIfNotExist(Guid id, IDiscoverable discoverable);

    void CreateIfNotExist(string id, IDiscoverable discoverable);

    /// <summary>
    /// Unlike CreateIfNotExist, this reports through its result whether the record was created.
    /// </summary>
    bool TryCreateDiscoverable(DiscoverySink sink, Guid id, IDiscoverable discoverable);

    bool TryCreateDiscoverable(DiscoverySink sink, string id, IDiscoverable discoverable);

    Task CreateAsync(Guid id, IDiscoverable discoverable);

    Task CreateAsync(string id, IDiscoverable discoverable);

    Task CreateAsync(DiscoverySink sink, Guid id, IDiscoverable discoverable);

    Task CreateAsync(DiscoverySink sink, string id, IDiscoverable discoverable);

    Task UpsertAsync(Guid id, IDiscoverable discoverable);

    Task UpsertAsync(string id, IDiscoverable discoverable);

    Task UpsertAsync(DiscoverySink sink, Guid id, IDiscoverable discoverable);

    Task UpsertAsync(DiscoverySink sink, string id, IDiscoverable discoverable);

    /// <summary>
    /// T is not nullable here, so the signature has no way to announce a missing record, unlike
    /// GetEntryAsync of the leaderboards.
    /// </summary>
    Task<T> GetAsync<T>(string id) where T : IDiscoverable;

    Task<T> GetAsync<T>(DiscoverySink sink, string id) where T : IDiscoverable;

    Task<IReadOnlyList<T>> QueryAsync<T>(DiscoveryQueryBuilder<T> query) where T : IDiscoverable;

    Task<IReadOnlyList<T>> QueryAsync<T>(DiscoverySink sink, DiscoveryQueryBuilder<T> query) where T : IDiscoverable;
}
