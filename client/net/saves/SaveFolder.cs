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

    readonly Lock _gate = new();

    /// <summary>There only while the models that it names are put in their places.</summary>
    readonly string _together = System.IO.Path.Combine(path, "together");

    long _lastNumber;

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
            Finish();
            return File.Exists(PathOf(id)) ? File.ReadAllBytes(PathOf(id)) : null;
        }
    }

    /// <summary>The present save; without models where there is none.</summary>
    public SavedGame ReadAll()
    {
        lock (_gate)
        {
            Finish();
            return new(
                Files(Extension).ToDictionary(file => System.IO.Path.GetFileName(file)[..^Extension.Length], File.ReadAllBytes),
                File.GetLastWriteTime(PathOf("")));
        }
    }

    /// <summary>Makes these models the save, together with those that stay as they are.</summary>
    public void Write(IReadOnlyDictionary<string, byte[]> models)
    {
        lock (_gate)
        {
            var present = ReadAll();
            if (present.Models.Count > 0) Copy(present, Previous);
            Replace(models, present.Models.Keys.Union(models.Keys));
        }
    }

    /// <summary>Copies are numbered, since a clock may be set back.</summary>
    public void Copy(SavedGame game, SaveCopy copy)
    {
        lock (_gate)
        {
            if (_lastNumber == 0) _lastNumber = System.Math.Max(Previous.Number, Proven.Number);
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(copy.Path)!);
            Put(copy.Path, SaveCopy.Pack(game, ++_lastNumber));
        }
    }

    /// <summary>Puts a copy in the place of a save that cannot be read, which is kept beside.</summary>
    public void Restore(SavedGame copy)
    {
        lock (_gate)
        {
            SetAside();
            Replace(copy.Models, copy.Models.Keys);
        }
    }

    /// <summary>Leaves nothing from which a game would go on. Gives the folder in which the old files are kept.</summary>
    public string BeginAnew()
    {
        lock (_gate)
        {
            var aside = SetAside();
            foreach (var copy in (SaveCopy[])[Previous, Proven])
                if (File.Exists(copy.Path))
                    File.Move(copy.Path, System.IO.Path.Combine(aside, System.IO.Path.GetFileName(copy.Path)));
            Replace(new Dictionary<string, byte[]>(), []);
            return aside;
        }
    }

    /// <summary>Comes back when the disk has all of it.</summary>
    protected virtual void WriteFile(string file, byte[] data)
    {
        using var stream = new FileStream(file, FileMode.Create, FileAccess.Write);
        stream.Write(data);
        stream.Flush(flushToDisk: true);
    }

    protected virtual void Move(string file, string place) => File.Move(file, place, overwrite: true);

    protected virtual void Delete(string file) => File.Delete(file);

    void Replace(IReadOnlyDictionary<string, byte[]> models, IEnumerable<string> together)
    {
        Directory.CreateDirectory(path);
        foreach (var (id, data) in models) WriteFile(PathOf(id) + Unfinished, data);
        Put(_together, Encoding.UTF8.GetBytes(string.Join('\n', together.Select(id => id + Extension))));
        Finish();
    }

    void Put(string file, byte[] data)
    {
        WriteFile(file + Unfinished, data);
        Move(file + Unfinished, file);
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

    string SetAside()
    {
        Finish();
        var number = 1;
        while (Directory.Exists(Folder())) number++;
        Directory.CreateDirectory(Folder());
        foreach (var file in Files(Extension)) File.Copy(file, System.IO.Path.Combine(Folder(), System.IO.Path.GetFileName(file)));
        return Folder();

        string Folder() => System.IO.Path.Combine(path, "unreadable", $"{number}");
    }

    string[] Files(string ending) => Directory.Exists(path) ? Directory.GetFiles(path, "*" + ending) : [];
}
