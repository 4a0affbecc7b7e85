namespace Corvel.Engine;

using System.IO.Compression;

/// <summary>A ZIP archive of asset files.</summary>
public sealed class AssetBundle : IDisposable
{
    readonly ZipArchive archive;

    AssetBundle(string name, ZipArchive archive) => (Name, this.archive) = (name, archive);

    public string Name { get; }

    internal static AssetBundle Open(string name, string path) => new(name, ZipFile.OpenRead(path));

    internal AssetFile? Find(string path)
    {
        if (archive.GetEntry(path) is not { } entry) return null;
        var address = path[..^Path.GetExtension(path).Length];
        return new(address, null, $"{Name}/{path}", () => Read(entry));
    }

    MemoryStream Read(ZipArchiveEntry entry)
    {
        var copy = new MemoryStream();
        // One reader at a time: the archive is one file with one position.
        lock (archive)
        {
            using var stream = entry.Open();
            stream.CopyTo(copy);
        }
        copy.Position = 0;
        return copy;
    }

    public void Dispose() => archive.Dispose();
}
