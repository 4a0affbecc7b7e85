/*
 * Lists, writes, reads and deletes named blobs, and lets the caller settle a conflict between the
 * local and the remote copy. Reading, writing and deleting can each report a Conflict inside their
 * result, apart from any error in the LumoraResult around it; ResolveConflict then takes the
 * blob's name and the side to keep. The no-op implementation succeeds at once, stores nothing and
 * reports no conflict.
 */
namespace Lumora.Games.Storage.Blobs;

/// <summary>Named bytes that the platform keeps for the player on all devices.</summary>
public interface IBlobStoreApi
{
    Task<LumoraResult<List<string>>> GetPlayerBlobs();

    Task<LumoraResult<WritePlayerBlobResult>> WritePlayerBlob(string name, BlobContainer container);

    Task<LumoraResult<ReadPlayerBlobResult>> ReadPlayerBlob(string name);

    Task<LumoraResult<DeletePlayerBlobResult>> DeletePlayerBlob(string name);

    Task<LumoraResult> ResolveConflict(string name, ConflictResolution resolution);
}

/// <param name="ServerSyncTimestamp">None before the platform has stored it.</param>
public sealed record BlobContainer(byte[]? Blob, string? ServerSyncTimestamp = null);

/// <summary>The device and the platform hold different bytes under one name.</summary>
public sealed record Conflict(BlobContainer? Local, BlobContainer? Remote);

/// <summary>One of the two.</summary>
public sealed record ReadPlayerBlobResult(BlobContainer? BlobContainer, Conflict? Conflict = null);

/// <summary>
/// A null Conflict means that none was reported, so check it even when the call itself succeeded.
/// </summary>
public sealed record WritePlayerBlobResult(Conflict? Conflict = null);

public sealed record DeletePlayerBlobResult(Conflict? Conflict = null);

public enum ConflictResolution
{
    KeepLocal = 0,
    KeepRemote = 1,
}

public sealed class NoOpBlobStoreApi : IBlobStoreApi
{
    public Task<LumoraResult<List<string>>> GetPlayerBlobs() => Task.FromResult(new LumoraResult<List<string>>([]));

    public Task<LumoraResult<WritePlayerBlobResult>> WritePlayerBlob(string name, BlobContainer container) =>
        Task.FromResult(new LumoraResult<WritePlayerBlobResult>(new WritePlayerBlobResult()));

    /// <summary>
    /// Gives an empty array, not null, for whatever name is asked, even one just written. A reader
    /// must therefore cope with zero bytes.
    /// </summary>
    public Task<LumoraResult<ReadPlayerBlobResult>> ReadPlayerBlob(string name) =>
        Task.FromResult(new LumoraResult<ReadPlayerBlobResult>(new ReadPlayerBlobResult(new BlobContainer([]))));

    public Task<LumoraResult<DeletePlayerBlobResult>> DeletePlayerBlob(string name) =>
        Task.FromResult(new LumoraResult<DeletePlayerBlobResult>(new DeletePlayerBlobResult()));

    public Task<LumoraResult> ResolveConflict(string name, ConflictResolution resolution) => Task.FromResult(new LumoraResult());
}
