namespace Corvel.Engine;

using System.Security.Cryptography;

/// <summary>The downloaded bundles on this device, by name and hash. Of each there is one build, and only as its catalog describes it.</summary>
public sealed class BundleCache(string folder)
{
    public bool IsCached(string bundleName, string hash) => File.Exists(PathOf(bundleName, hash));

    public void Clear()
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>The bundle's file, or none. One that was damaged on the disk goes, to be fetched again.</summary>
    internal async Task<string?> FindAsync(BundleRequestOptions bundle)
    {
        var path = PathOf(bundle.BundleName, bundle.Hash);
        if (!File.Exists(path)) return null;
        if (await IsSoundAsync(path, bundle)) return path;
        Log.Warning($"The bundle {bundle.BundleName} was damaged on this device, and is fetched again.");
        File.Delete(path);
        return null;
    }

    /// <summary>Keeps a bundle once it is complete and checked: whatever else came never looks like one.</summary>
    /// <exception cref="InvalidDataException">Something else came.</exception>
    internal async Task<string> StoreAsync(BundleRequestOptions bundle, Func<Stream, Task> write)
    {
        Directory.CreateDirectory(folder);
        var path = PathOf(bundle.BundleName, bundle.Hash);
        var unfinished = $"{path}.{Guid.NewGuid():N}.part";
        try
        {
            await using (var file = File.Create(unfinished)) await write(file);
            if (!await IsSoundAsync(unfinished, bundle))
                throw new InvalidDataException($"The bundle {bundle.BundleName} is not the one that its catalog describes.");
            File.Move(unfinished, path, overwrite: true);
            foreach (var older in Directory.EnumerateFiles(folder, NameOf(bundle.BundleName) + "*"))
                if (older != path) File.Delete(older);
        }
        finally
        {
            File.Delete(unfinished);
        }
        return path;
    }

    string PathOf(string bundleName, string hash) => Path.Combine(folder, NameOf(bundleName) + Uri.EscapeDataString(hash));

    /// <summary>How the files of all its builds begin.</summary>
    static string NameOf(string bundleName) => Uri.EscapeDataString(bundleName) + "#";

    static Task<bool> IsSoundAsync(string path, BundleRequestOptions bundle) => Task.Run(() =>
    {
        using var file = File.OpenRead(path);
        return file.Length == bundle.BundleSize && Convert.ToHexStringLower(SHA256.HashData(file)) == bundle.Hash;
    });
}
