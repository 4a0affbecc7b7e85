namespace Orlend.Sdk.Pipeline;

using System.Text;

/// <summary>
/// What one player keeps on the disk. A save is one thing, however many models it has: they are written beside the old ones,
/// then one rename puts a list of all that belong together there, and from then on they are the save. Whoever pulls the plug
/// finds the game of before or of after, and nothing in between.
/// </summary>
public sealed class SaveFolder(string path, SaveDisk disk)
{
    const string Extension = ".txt";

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

    public SaveFolder(string path) : this(path, new())
    {
    }

    public string Path => path;

    public SaveCopies Copies { get; } = new(System.IO.Path.Combine(path, "copies"), disk);

    public string PathOf(string id) => System.IO.Path.GetFileName(id) == id
        ? System.IO.Path.Combine(path, id + Extension)
        : throw new ArgumentException("A model's id cannot name another folder.", nameof(id));

    /// <summary>None when it was never saved.</summary>
    public byte[]? Read(string id)
    {
        // No frame waits for a disk that is busy with a save.
        if (_kept is { } kept) return kept.Models.GetValueOrDefault(id);
        lock (_gate)
        {
            Finish();
            return File.Exists(PathOf(id)) ? SaveDisk.Read(PathOf(id)) : null;
        }
    }

    /// <summary>The present save; without models where there is none.</summary>
    public SavedGame ReadAll() => ReadAll(canMiss: static _ => false);

    /// <summary>The same, as far as the disk gives it, and never without the player.</summary>
    public SavedGame ReadGiven() => ReadAll(canMiss: static id => id.Length > 0);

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
            if (kept.ContainsKey("")) Copies.TryWrite(_kept!, Copies.Previous);
            // Names tell what belongs together, also where the file cannot be read.
            Prepare(written, Ids.Union(written.Keys));
            Establish();
            Finish();
            _hasWritten = true;
            if (_kept is null) return;
            var present = new Dictionary<string, byte[]>(kept);
            foreach (var (id, data) in written) present[id] = data;
            _kept = new(present, File.GetLastWriteTime(PathOf("")));
        }
    }

    /// <summary>Puts a copy in the place of a save that cannot be read, which is kept beside. When the disk refuses, nothing has changed.</summary>
    public void Restore(SavedGame copy)
    {
        lock (_gate)
        {
            Finish();
            PutAside(aside =>
            {
                var refused = aside.Copy(Files(Extension));
                Prepare(copy.Models, copy.Models.Keys);
                aside.Take(refused);
                Establish();
            });
            Finish();
            _kept = copy;
        }
    }

    public void Forget(string id)
    {
        lock (_gate)
        {
            disk.Delete(PathOf(id));
            _kept = null;
        }
    }

    /// <summary>Leaves nothing from which a game would go on. The old files are kept beside. When the disk refuses, nothing has changed.</summary>
    public void BeginAnew()
    {
        lock (_gate)
        {
            Finish();
            // The player goes last: until then it is a game that cannot be read, and no new one.
            var old = ((string[])[Copies.Previous.Path, Copies.Proven.Path, .. Ids.OrderDescending().Select(PathOf)]).Where(File.Exists).ToList();
            if (old.Count > 0) PutAside(aside => aside.Take(old));
            _kept = null;
        }
    }

    SavedGame ReadAll(Predicate<string> canMiss)
    {
        lock (_gate)
        {
            var (models, keptBack) = (new Dictionary<string, byte[]>(), new List<string>());
            foreach (var (id, file) in Find())
                if (!canMiss(id)) models[id] = SaveDisk.Read(file);
                else if (SaveDisk.TryRead(file, out var data)) models[id] = data;
                else keptBack.Add(id);
            var game = new SavedGame(models, File.GetLastWriteTime(PathOf(""))) { KeptBack = keptBack };
            // A copy of less would take the place of a whole one.
            if (keptBack.Count == 0) _kept = game;
            return game;
        }
    }

    /// <summary>The files of the save by their ids. Those that the disk does not let into their places still lie beside them.</summary>
    IEnumerable<(string Id, string File)> Find()
    {
        try
        {
            Finish();
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            Log.Warning($"What a save has left to do has to wait: {exception.Message}");
        }
        if (!File.Exists(_together)) return Ids.Select(id => (id, PathOf(id)));
        return from id in ReadList().Select(IdOf)
            let beside = PathOf(id) + SaveDisk.Unfinished
            select (id, File.Exists(beside) ? beside : PathOf(id));
    }

    void TryReadAll()
    {
        try
        {
            ReadAll();
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            Log.Warning($"The old save cannot be read, and stays as it is: {exception.Message}");
        }
    }

    void PutAside(Action<PlaceAside> put)
    {
        var aside = new PlaceAside(path, disk);
        try
        {
            put(aside);
            Log.Info($"The old save is kept in {aside.Folder}");
        }
        catch
        {
            aside.GiveBack();
            throw;
        }
    }

    /// <summary>Writes all that needs room on the disk. The old save is still the save.</summary>
    void Prepare(IReadOnlyDictionary<string, byte[]> models, IEnumerable<string> together)
    {
        Directory.CreateDirectory(path);
        foreach (var (id, data) in models) disk.Write(PathOf(id) + SaveDisk.Unfinished, data);
        disk.Write(_together + SaveDisk.Unfinished, Encoding.UTF8.GetBytes(string.Join('\n', together.Select(id => id + Extension))));
    }

    /// <summary>The list gets its name: from now on, what has been prepared is the save.</summary>
    void Establish() => disk.Move(_together + SaveDisk.Unfinished, _together);

    /// <summary>Does what is left to do for a save that has its list already. One that never got a list is lost, and goes whole.</summary>
    void Finish()
    {
        if (!File.Exists(_together))
        {
            foreach (var lost in Files(Extension + SaveDisk.Unfinished)) disk.Delete(lost);
            return;
        }
        var members = ReadList();
        foreach (var member in members)
        {
            var place = System.IO.Path.Combine(path, member);
            if (File.Exists(place + SaveDisk.Unfinished)) disk.Move(place + SaveDisk.Unfinished, place);
        }
        foreach (var other in Files(Extension).Where(file => !members.Contains(System.IO.Path.GetFileName(file)))) disk.Delete(other);
        disk.Delete(_together);
    }

    HashSet<string> ReadList() => [.. Disk.ReadPatiently(_together, File.ReadAllText).Split('\n', StringSplitOptions.RemoveEmptyEntries)];

    IEnumerable<string> Ids => Files(Extension).Select(IdOf);

    static string IdOf(string file) => System.IO.Path.GetFileName(file)[..^Extension.Length];

    /// <summary>Without a folder nobody has played yet. A link that leads nowhere is a drive that is missing today, with a game on it.</summary>
    string[] Files(string ending) => Directory.Exists(path) ? Directory.GetFiles(path, "*" + ending)
        : new DirectoryInfo(path).LinkTarget is { } drive ? throw new IOException($"{drive} does not answer.")
        : [];
}
