namespace Orlend.Sdk.Pipeline;

using System.Security.Cryptography;

/// <summary>
/// Takes the models that changed, and writes those of one moment together. The bytes are made in the frame; the disk has its
/// time on another thread. What it did not take waits for the next try.
/// </summary>
public class ClientStorageService : ISaveContext, IStorageService
{
    readonly bool _modelCaching;
    readonly Dictionary<string, byte[]> _changed = [];
    readonly HashSet<string> _complaints = [];
    Dictionary<string, byte[]> _unwritten = [];
    SavedGame? _proven;
    SavedGame? _uncopied;

    /// <summary>Gives what went wrong, when the disk has answered. Whoever cannot wait for another thread does the work itself.</summary>
    Lazy<Exception?> _writing = new((Exception?)null);

    bool _isClosed;

    public ClientStorageService(string storagePath, ILoggingService log, bool enableModelCaching)
        : this(new SaveFolder(Path.Combine(storagePath, "Model")), log, enableModelCaching)
    {
    }

    public ClientStorageService(SaveFolder saves, ILoggingService log, bool enableModelCaching) =>
        (Saves, LoggingService, _modelCaching) = (saves, log, enableModelCaching);

    public ILoggingService LoggingService { get; }

    public SaveFolder Saves { get; }

    /// <summary>Why the disk did not take the last save; none while all is well.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>As long as a session makes its player ready, half of that is no game: what was saved before it stays.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Somebody has asked to save the player at once.</summary>
    public bool HoldsPlayer => _changed.ContainsKey("");

    /// <summary>The disk is still busy with a save.</summary>
    public bool IsWriting => !_writing.IsValueCreated;

    public string GetModelPath(string id) => Saves.PathOf(id);

    public void SaveModel(byte[] data) => SaveModel("", data);

    /// <summary>The model joins the next save.</summary>
    public void SaveModel(string id, byte[] data)
    {
        LoggingService.Trace(() => "SaveModel " + GetModelPath(id));
        if (!_isClosed) _changed[id] = data;
    }

    /// <summary>
    /// From now on nothing is taken: a command broke off, and half of what it did is no game. What was whole before still
    /// gets to the disk.
    /// </summary>
    public void Close()
    {
        _isClosed = true;
        _changed.Clear();
    }

    /// <summary>What has changed until now belongs together. The disk gets it when it is done with the save before.</summary>
    public void Write()
    {
        if (IsWriting || IsHeld) return;
        Settle();
        foreach (var (id, data) in _changed) _unwritten[id] = data;
        _changed.Clear();
        (_uncopied, _proven) = (_proven ?? _uncopied, null);
        var writing = _writing = new(WriteAll);
        Task.Run(() => writing.Value);
    }

    /// <summary>As <see cref="Write"/>, and comes back when the disk has answered.</summary>
    public void WriteNow()
    {
        WaitForDisk();
        Write();
        WaitForDisk();
        Settle();
    }

    /// <summary>The next save keeps a copy of this one, with which the game got through its start.</summary>
    public void KeepProven(SavedGame game) => _proven = game;

    /// <summary>
    /// Empty only for a model that was never saved: an empty answer begins a new game, so a file that cannot be read, or
    /// that holds nothing, is an error.
    /// </summary>
    public byte[] LoadModel(string id)
    {
        if (_changed.TryGetValue(id, out var data) || _unwritten.TryGetValue(id, out data)) return data;
        try
        {
            return Saves.Read(id) switch
            {
                null => [],
                [] => throw new InvalidDataException("The file is empty."),
                var saved => saved,
            };
        }
        catch (Exception exception)
        {
            LoggingService.Error(() => $"Failed to load model {id}: {exception}");
            throw;
        }
    }

    public byte[]? GetModelChecksum(string id)
    {
        if (!_modelCaching) return null;
        try
        {
            return LoadModel(id) is { Length: > 0 } data ? MD5.HashData(data) : null;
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
            Saves.Forget(id);
        }
        catch (Exception exception)
        {
            LoggingService.Error(() => $"Failed to delete cached model {id}: {exception}");
        }
    }

    /// <summary>Forgets the player's own model.</summary>
    public void ClearClientStorage() => Saves.Forget("");

    /// <summary>Also when nothing has changed: a file may have been taken away.</summary>
    Exception? WriteAll()
    {
        if (_uncopied is { } copy && Saves.Copies.TryWrite(copy, Saves.Copies.Proven)) _uncopied = null;
        try
        {
            Saves.Write(_unwritten);
            return null;
        }
        catch (Exception exception)
        {
            return exception;
        }
    }

    /// <summary>Comes back when the disk has answered to what it was given.</summary>
    public void WaitForDisk() => _ = _writing.Value;

    /// <summary>Looks how the last save went.</summary>
    void Settle()
    {
        var failure = _writing.Value;
        if (failure is null) _unwritten = [];
        // Every second brings another try.
        else if (_complaints.Add(failure.Message)) LoggingService.Error(() => $"Failed to save model {string.Join(", ", _unwritten.Keys)}: {failure}");
        Failure = failure;
    }
}
