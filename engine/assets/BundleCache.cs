namespace Corvel.Engine;

/// <summary>The downloaded bundles on this device, by name and hash.</summary>
public sealed class BundleCache(string folder)
{
    public bool IsCached(string bundleName, string hash) => File.Exists(PathOf(bundleName, hash));

    public void Clear()
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    internal string PathOf(string bundleName, string hash) =>
        Path.Combine(folder, Uri.EscapeDataString($"{bundleName}#{hash}"));

    /// <summary>Keeps a bundle once it is complete: a broken download never looks like a bundle.</summary>
    internal async Task<string> StoreAsync(string bundleName, string hash, Func<Stream, Task> write)
    {
        Directory.CreateDirectory(folder);
        var path = PathOf(bundleName, hash);
        var unfinished = $"{path}.{Guid.NewGuid():N}.part";
        try
        {
            await using (var file = File.Create(unfinished)) await write(file);
            File.Move(unfinished, path, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
        return path;
    }
}
