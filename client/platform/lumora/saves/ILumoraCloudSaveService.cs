namespace Corvel.Lumora;

using global::Lumora.Games;

/// <summary>A few small values that follow the player to other devices.</summary>
public interface ILumoraCloudSaveService
{
    /// <summary>The code of the <see cref="LumoraException"/> where nothing was saved yet.</summary>
    const int BlobNameNotFoundErrorCode = ErrorCodes.BlobStore.BlobNameNotFound;

    Task DeleteKeyAsync(string key, CancellationToken cancellationToken);

    Task<byte[]?> LoadAsync(string key, CancellationToken cancellationToken);

    Task SaveAsync(string key, byte[] value, CancellationToken cancellationToken);

    Task SetStringAsync(string key, string value, CancellationToken cancellationToken);

    Task<string> GetStringAsync(string key, CancellationToken cancellationToken, string defaultValue);
}
