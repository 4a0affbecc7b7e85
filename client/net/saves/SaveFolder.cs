namespace Orlend.Sdk.Pipeline;

using System.Text;

/// <summary>
/// What one player keeps on the disk. A save is one thing, however many models it has: they are written beside the old ones,
/// then one rename puts a list of all that belong together there, and from then on they are the save. Whoever pulls the plug
/// finds the game of before or of after, and nothing in between.
/// </summary>
public class SaveFolder(string path)
{
    const string Extension = ".txt";
    const string Unfinished = ".new";

    /// <summary>In milliseconds. Another program, such as one that looks for viruses, may hold a file for a moment.</summary>
    const int Patience = 500;

    readonly Lock _gate = new();

    /// <summary>There only while the models that it names are put in their places.</summary>
    readonly string _together = System.IO.Path.Combine(path, "together");

    /// <summary>
    /// The save as this program has read or written it. Copies are made of it, and a file that somebody takes away while the game
    /// runs comes back with the next save.
    /// </summary>
    SavedGame? _kept;

    /// <summary>Until then the save may be one that cannot be read, and whoever deletes it is rid of it.</summary>
    bool _hasWritten;

    long _lastNumber;
    string? _lastComplaint;

    public string Path => path;

    /// <summary>The save before the present one.</summary>
    public SaveCopy Previous { get; } = new(System.IO.Path.Combine(path, "copies", "previous.zip"));

    /// <summary>The save with which the game last came as far as the map: it could be read, and played on with.</summary>
    public SaveCopy Proven { get; } = new(System.IO.Path.Combine(path, "copies", "proven.zip"));

    public string PathOf(string id) => System.IO.Path.GetFileName(id) == id
        ? System.IO.Path.Combine(path, id + Extension)
        : throw new ArgumentException("A model's id cannot name another folder.", nameof(id));

    /// <summary>None when it was never saved.</summary>
    public byte[]? Read(string id)
    {
        lock (_gate)
        {
            if (_kept?.Models.TryGetValue(id, out var known) == true) return known;
            Finish();
            return File.Exists(PathOf(id)) ? ReadFile(PathOf(id)) : null;
        }
    }

    /// <summary>The present save; without models where there is none.</summary>
    public SavedGame ReadAll()
    {
        lock (_gate)
        {
            try
            {
                Finish();
            }
            catch (Exception exception) when (IsOfDisk(exception) && !File.Exists(_together))
            {
                Log.Warning($"What is left of a lost save cannot be deleted: {exception.Message}");
            }
            return _kept = new(Ids.ToDictionary(id => id, id => ReadFile(PathOf(id))), File.GetLastWriteTime(PathOf("")));
        }
    }

    /// <summary>
    /// Makes these models the save, together with those that stay as they are. What is wrong with the old files or with their copies
    /// keeps nothing new from the disk.
    /// </summary>
    public void Write(IReadOnlyDictionary<string, byte[]> models)
    {
        lock (_gate)
        {
            Finish();
            if (models.Count == 0 && !_hasWritten) return;
            if (_kept is null && models.Count > 0) TryReadAll();
            var kept = _kept?.Models ?? new Dictionary<string, byte[]>();
            var written = new Dictionary<string, byte[]>(models);
            foreach (var (id, data) in kept)
                if (!File.Exists(PathOf(id))) written.TryAdd(id, data);
            if (written.Count == 0) return;

            // Without its player it is worth less than the copy whose place it would take.
            if (kept.ContainsKey("")) TryCopy(_kept!, Previous);
            // Names tell what belongs together, also where the file cannot be read.
            Replace(written, Ids.Union(written.Keys));
            _hasWritten = true;
            if (_kept is null) return;
            var present = new Dictionary<string, byte[]>(kept);
            foreach (var (id, data) in written) present[id] = data;
            _kept = new(present, File.GetLastWriteTime(PathOf("")));
        }
    }

    /// <summary>Copies are numbered, since a clock may be set back.</summary>
    public void Copy(SavedGame game, SaveCopy copy)
    {
        lock (_gate)
        {
            if (_lastNumber == 0) _lastNumber = System.Math.Max(Previous.Number, Proven.Number);
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(copy.Path)!);
            WriteFile(copy.Path + Unfinished, SaveCopy.Pack(game, ++_lastNumber));
            Move(copy.Path + Unfinished, copy.Path);
        }
    }

    /// <summary>False when there is no new copy: the old one stays, and the game goes on.</summary>
    public bool TryCopy(SavedGame game, SaveCopy copy)
    {
        try
        {
            Copy(game, copy);
            return true;
        }
        catch (Exception exception)
        {
            if (exception.Message != _lastComplaint) Log.Warning($"The save is not copied: {exception.Message}");
            _lastComplaint = exception.Message;
            return false;
        }
    }

    /// <summary>Puts a copy in the place of a save that cannot be read, which is kept beside. When the disk refuses, nothing has changed.</summary>
    public void Restore(SavedGame copy)
    {
        lock (_gate)
        {
            Finish();
            var aside = NewPlaceAside();
            try
            {
                var unreadable = CopyAside(aside);
                Prepare(copy.Models, copy.Models.Keys);
                foreach (var file in unreadable) Move(file, PlaceIn(aside, file));
                Move(_together + Unfinished, _together);
            }
            catch
            {
                TakeBack(aside);
                throw;
            }
            Finish();
            _kept = copy;
        }
    }

    public void Forget(string id)
    {
        lock (_gate)
        {
            Delete(PathOf(id));
            _kept = null;
        }
    }

    /// <summary>Leaves nothing from which a game would go on. Gives the folder in which the old files are kept.</summary>
    public string BeginAnew()
    {
        lock (_gate)
        {
            Finish();
            _kept = null;
            var aside = NewPlaceAside();
            // The player goes last: until then it is a game that cannot be read, and no new one.
            var old = ((string[])[Previous.Path, Proven.Path, .. Ids.OrderDescending().Select(PathOf)]).Where(File.Exists).ToList();
            if (old.Count > 0) Directory.CreateDirectory(aside);
            foreach (var file in old) Move(file, PlaceIn(aside, file));
            return aside;
        }
    }

    /// <summary>Comes back when the disk has all of it.</summary>
    protected virtual void WriteFile(string file, byte[] data)
    {
        using var stream = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        try
        {
            stream.Write(data);
            stream.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            // Half a file takes the room in which the next one may still fit.
            stream.SetLength(0);
            throw;
        }
    }

    protected virtual void Move(string file, string place) => File.Move(file, place, overwrite: true);

    protected virtual void Delete(string file) => File.Delete(file);

    internal static byte[] ReadFile(string file)
    {
        try
        {
            return File.ReadAllBytes(file);
        }
        catch (Exception exception) when (IsOfDisk(exception) && File.Exists(file))
        {
            Thread.Sleep(Patience);
            return File.ReadAllBytes(file);
        }
    }

    static byte[]? TryReadFile(string file)
    {
        try
        {
            return ReadFile(file);
        }
        catch (Exception exception) when (IsOfDisk(exception))
        {
            Log.Warning($"A file of the save cannot be read: {exception.Message}");
            return null;
        }
    }

    static bool IsOfDisk(Exception exception) => exception is IOException or UnauthorizedAccessException;

    void TryReadAll()
    {
        try
        {
            ReadAll();
        }
        catch (Exception exception) when (IsOfDisk(exception))
        {
            Log.Warning($"The old save cannot be read, and stays as it is: {exception.Message}");
        }
    }

    void Replace(IReadOnlyDictionary<string, byte[]> models, IEnumerable<string> together)
    {
        Prepare(models, together);
        Move(_together + Unfinished, _together);
        Finish();
    }

    /// <summary>Writes all that needs room on the disk. Until the list gets its name, the old save is the save.</summary>
    void Prepare(IReadOnlyDictionary<string, byte[]> models, IEnumerable<string> together)
    {
        Directory.CreateDirectory(path);
        foreach (var (id, data) in models) WriteFile(PathOf(id) + Unfinished, data);
        WriteFile(_together + Unfinished, Encoding.UTF8.GetBytes(string.Join('\n', together.Select(id => id + Extension))));
    }

    /// <summary>Does what is left to do for a save that has its list already. One that never got a list is lost, and goes whole.</summary>
    void Finish()
    {
        if (!File.Exists(_together))
        {
            foreach (var lost in Files(Extension + Unfinished)) Delete(lost);
            return;
        }
        var members = File.ReadAllText(_together).Split('\n', StringSplitOptions.RemoveEmptyEntries).ToHashSet();
        foreach (var member in members)
        {
            var place = System.IO.Path.Combine(path, member);
            if (File.Exists(place + Unfinished)) Move(place + Unfinished, place);
        }
        foreach (var other in Files(Extension).Where(file => !members.Contains(System.IO.Path.GetFileName(file)))) Delete(other);
        Delete(_together);
    }

    string NewPlaceAside()
    {
        var number = 1;
        while (Directory.Exists(Folder())) number++;
        return Folder();

        string Folder() => System.IO.Path.Combine(path, "unreadable", $"{number}");
    }

    /// <summary>Gives the files that the disk does not give.</summary>
    List<string> CopyAside(string aside)
    {
        Directory.CreateDirectory(aside);
        var unreadable = new List<string>();
        foreach (var file in Ids.Select(PathOf))
            if (TryReadFile(file) is { } data) WriteFile(PlaceIn(aside, file), data);
            else unreadable.Add(file);
        return unreadable;
    }

    void TakeBack(string aside)
    {
        if (!Directory.Exists(aside)) return;
        foreach (var file in Directory.GetFiles(aside))
            if (!File.Exists(PlaceIn(path, file))) Move(file, PlaceIn(path, file));
        Directory.Delete(aside, recursive: true);
    }

    static string PlaceIn(string folder, string file) => System.IO.Path.Combine(folder, System.IO.Path.GetFileName(file));

    IEnumerable<string> Ids => Files(Extension).Select(file => System.IO.Path.GetFileName(file)[..^Extension.Length]);

    string[] Files(string ending) => Directory.Exists(path) ? Directory.GetFiles(path, "*" + ending) : [];
}
