/*
 * Reads and writes the player's blobs through the store, with each store call queued at the
 * dispatcher. A task from here can therefore end only after the queue has been worked off;
 * blocking the thread that does so would wait for ever. Text takes the same way as bytes, encoded
 * as UTF-8.
 */
namespace Corvel.Lumora;

using System.Text;
using global::Lumora.Games.Storage.Blobs;

/// <summary>Keeps them in the player's own store on the games platform.</summary>
public sealed class LumoraCloudSaveService(IBlobStoreApi store, MainThreadDispatcher dispatcher) : ILumoraCloudSaveService
{
    public async Task DeleteKeyAsync(string key, CancellationToken cancellationToken) =>
        (await dispatcher.ExecuteAsync(store.DeletePlayerBlob, key, cancellationToken)).ThrowOnError();

    /// <exception cref="InvalidOperationException">This device and the platform hold different values, and nobody has chosen one.</exception>
    public async Task<byte[]?> LoadAsync(string key, CancellationToken cancellationToken)
    {
        ReadPlayerBlobResult? read = (await dispatcher.ExecuteAsync(store.ReadPlayerBlob, key, cancellationToken)).GetOrThrow();
        // No result at all gives null. A result without a container stands for two values in
        // conflict and throws, so that neither is taken silently.
        return read is { BlobContainer: null } ? throw new InvalidOperationException($"The platform has two values for \"{key}\".") : read?.BlobContainer?.Blob;
    }

    public async Task SaveAsync(string key, byte[] value, CancellationToken cancellationToken) =>
        (await dispatcher.ExecuteAsync(() => store.WritePlayerBlob(key, new(value)), cancellationToken)).ThrowOnError();

    public Task SetStringAsync(string key, string value, CancellationToken cancellationToken) => SaveAsync(key, Encoding.UTF8.GetBytes(value), cancellationToken);

    /// <summary>
    /// Only null brings the default; an array without bytes becomes an empty text.
    /// </summary>
    public async Task<string> GetStringAsync(string key, CancellationToken cancellationToken, string defaultValue) =>
        await LoadAsync(key, cancellationToken) is { } bytes ? Encoding.UTF8.GetString(bytes) : defaultValue;
}
