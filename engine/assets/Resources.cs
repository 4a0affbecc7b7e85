namespace Corvel.Engine;

/// <summary>Loads what was installed with the program, by path, without counting who uses it.</summary>
public static class Resources
{
    /// <summary>The asset, or none when no file of the type has the path.</summary>
    public static T? Load<T>(string path) where T : class
    {
        var asset = Load(typeof(T), path);
        return asset as T ?? (asset as SceneObject)?.Get<T>();
    }

    /// <summary>As <see cref="Load{T}"/>, but large files are read while the game goes on.</summary>
    public static async Task<T?> LoadAsync<T>(string path) where T : class
    {
        var state = World.Current.Assets;
        if (!state.Installed.Locate(path, typeof(T), out var locations)) return null;
        var handle = Assets.ProvideResource(locations[0], typeof(T));
        try
        {
            var asset = await handle.Task;
            return asset as T ?? (asset as SceneObject)?.Get<T>();
        }
        finally
        {
            handle.Release();
        }
    }

    /// <summary>Reads the file again for the next one who asks.</summary>
    public static void Unload(string path)
    {
        var start = Path.Combine(World.Current.Folders.Packaged, path);
        World.Current.Assets.Files.Forget(file => Path.ChangeExtension(file, null) == start);
    }

    static object? Load(Type type, string path)
    {
        var state = World.Current.Assets;
        return state.Installed.Locate(path, type, out var locations)
            ? state.Files.Load((AssetFile)locations[0].Data!, AssetKinds.For(type)!)
            : null;
    }
}
