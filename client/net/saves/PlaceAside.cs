namespace Orlend.Sdk.Pipeline;

/// <summary>
/// A new folder for old files, whose place something else takes. They may be whole, or help whoever helps the player: the game never
/// deletes them.
/// </summary>
sealed class PlaceAside(string saves, SaveDisk disk)
{
    readonly List<string> _taken = [];

    public string Folder { get; } = MakeFolder(saves);

    /// <summary>Gives those that the disk does not give.</summary>
    public IReadOnlyList<string> Copy(IEnumerable<string> files)
    {
        var refused = new List<string>();
        foreach (var file in files)
            if (SaveDisk.TryRead(file, out var data)) disk.Write(PlaceOf(file), data);
            else refused.Add(file);
        return refused;
    }

    public void Take(IEnumerable<string> files)
    {
        foreach (var file in files)
        {
            disk.Move(file, PlaceOf(file));
            _taken.Add(file);
        }
    }

    /// <summary>As if nothing had ever been put here.</summary>
    public void GiveBack()
    {
        foreach (var file in _taken) disk.Move(PlaceOf(file), file);
        Directory.Delete(Folder, recursive: true);
    }

    /// <summary>Where there is something already that takes no folder, another one takes it.</summary>
    static string MakeFolder(string saves)
    {
        for (var room = Path.Combine(saves, "unreadable"); ; room += "-more")
        {
            var (isOld, number) = (Path.Exists(room), 1);
            while (Directory.Exists(Path.Combine(room, $"{number}"))) number++;
            try
            {
                return Directory.CreateDirectory(Path.Combine(room, $"{number}")).FullName;
            }
            catch (Exception exception) when (isOld && Disk.IsRefusal(exception))
            {
                Log.Warning($"Old files go elsewhere: {exception.Message}");
            }
        }
    }

    string PlaceOf(string file) => Path.Combine(Folder, Path.GetFileName(file));
}
