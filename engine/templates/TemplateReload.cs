namespace Corvel.Engine;

/// <summary>
/// Shows changed template files while the game runs, for those who design its screens. New copies follow the file; copies on
/// the screen take over the changed settings and keep everything that the game has done to them since.
/// </summary>
public sealed class TemplateReload : IDisposable
{
    readonly World world = World.Current;
    readonly FileSystemWatcher watcher;

    /// <summary>Watches the installed assets until disposed.</summary>
    public TemplateReload()
    {
        watcher = new(world.Folders.Packaged, "*.xml") { IncludeSubdirectories = true };
        watcher.Changed += ReloadSoon;
        watcher.Created += ReloadSoon;
        watcher.Renamed += ReloadSoon;
        watcher.EnableRaisingEvents = true;
    }

    public void Dispose() => watcher.Dispose();

    void ReloadSoon(object sender, FileSystemEventArgs change) => world.Context.Post(_ => Reload(), null);

    /// <summary>Reads all templates anew, since any may include a changed one. One with mistakes stays as it was.</summary>
    public static void Reload()
    {
        var files = World.Current.Assets.Files;
        files.Forget(static path => path.EndsWith(".xml", StringComparison.Ordinal));
        World.Current.SceneDrafts.Clear();
        var fresh = new Dictionary<SceneObject, SceneObject?>();
        foreach (var copy in World.Current.Roots().SelectMany(Copies).ToList())
        {
            var old = copy.Template!;
            if (!fresh.TryGetValue(old, out var current)) fresh[old] = current = ReadAgain(files.AddressOf(old));
            if (current is null) continue;
            if (TemplateChange.TryApply(old, current, copy)) copy.Template = current;
            else Log.Info($"\"{copy.Path}\" has other parts now: they show when it is opened again");
        }
    }

    static SceneObject? ReadAgain(string? address)
    {
        if (address is null) return null;
        try
        {
            return Resources.Load<SceneObject>(address);
        }
        catch (Exception exception)
        {
            Log.Error($"Template \"{address}\" stays as it was: {exception.Message}");
            return null;
        }
    }

    static IEnumerable<SceneObject> Copies(SceneObject place)
    {
        if (place.Template is not null) yield return place;
        foreach (var copy in place.Children.SelectMany(Copies)) yield return copy;
    }
}
