namespace Orlend.Sdk.Pipeline;

using System.Security.Cryptography;

/// <summary>
/// Keeps each saved model in a file of its own. A file is written beside its place and then put there, so that a player
/// who pulls the plug finds the game of before or of after, and nothing in between.
/// </summary>
public class ClientStorageService : ISaveContext, IStorageService
{
    readonly string _storagePath;
    readonly bool _modelCaching;

    public ClientStorageService(string storagePath, ILoggingService log, bool enableModelCaching)
    {
        _storagePath = Path.Combine(storagePath, "Model");
        LoggingService = log;
        _modelCaching = enableModelCaching;
        Directory.CreateDirectory(_storagePath);
    }

    public ILoggingService LoggingService { get; }

    public string GetModelPath(string id) => Path.GetFileName(id) == id
        ? Path.Combine(_storagePath, id + ".txt")
        : throw new ArgumentException("A model's id cannot name another folder.", nameof(id));

    public void SaveModel(byte[] data) => SaveModel("", data);

    public void SaveModel(string id, byte[] data)
    {
        try
        {
            var path = GetModelPath(id);
            LoggingService.Trace(() => "SaveModel " + path);
            var fresh = path + ".new";
            using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write))
            {
                file.Write(data);
                file.Flush(flushToDisk: true);
            }
            File.Move(fresh, path, overwrite: true);
        }
        catch (Exception exception)
        {
            LoggingService.Error(() => $"Failed to save model {id}: {exception}");
        }
    }

    /// <summary>
    /// Empty only for a model that was never saved: an empty answer begins a new game, so a file that cannot be read, or
    /// that holds nothing, is an error.
    /// </summary>
    public byte[] LoadModel(string id)
    {
        var path = GetModelPath(id);
        if (!File.Exists(path))
            return [];
        try
        {
            var data = File.ReadAllBytes(path);
            return data.Length > 0 ? data : throw new InvalidDataException("The file is empty.");
        }
        catch (Exception exception)
        {
            LoggingService.Error(() => $"Failed to load model {id}: {exception}");
            throw;
        }
    }

    public byte[]? GetModelChecksum(string id)
    {
        var path = GetModelPath(id);
        if (!_modelCaching || !File.Exists(path))
            return null;
        try
        {
            return MD5.HashData(File.ReadAllBytes(path));
        }
        catch (Exception exception)
        {
            LoggingService.Error(() => $"Failed to hash model {id}: {exception}");
            return null;
        }
    }

    public void DeleteModel(string id)
    {
        try
        {
            File.Delete(GetModelPath(id));
        }
        catch (Exception exception)
        {
            LoggingService.Error(() => $"Failed to delete cached model {id}: {exception}");
        }
    }

    /// <summary>Forgets the player's own model.</summary>
    public void ClearClientStorage() => File.Delete(GetModelPath(""));
}
