namespace Corvel.Engine;

using System.IO.Compression;

/// <summary>
/// A ZIP archive of pictures, sounds and texts. It comes from outside, and nothing of it is ever run: templates name classes and
/// methods, so there are none in it. Its files are read where they lie.
/// </summary>
public sealed class AssetBundle : IDisposable
{
    static readonly HashSet<string> Kinds = [".png", ".jpg", SoundFile.Extension, ".txt", ".json", ".csv", ".md"];

    /// <summary>In bytes, unpacked: a small archive can hold a file that fills the memory.</summary>
    const long LargestFile = 64 * 1024 * 1024;

    readonly ZipArchive archive;

    AssetBundle(string name, ZipArchive archive) => (Name, this.archive) = (name, archive);

    public string Name { get; }

    /// <summary>A newer build may take its place while it is open: Windows allows that only where the reader does.</summary>
    internal static AssetBundle Open(string name, string path) => new(name, new(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete)));

    internal static bool Holds(string path) => Kinds.Contains(Path.GetExtension(path));

    /// <param name="name">Tells the file from those of other bundles and builds.</param>
    internal AssetFile? Find(string path, string name)
    {
        if (!Holds(path) || archive.GetEntry(path) is not { } entry) return null;
        var address = path[..^Path.GetExtension(path).Length];
        return new(address, null, name, () => Read(entry)) { IsFromOutside = true };
    }

    MemoryStream Read(ZipArchiveEntry entry)
    {
        if (entry.Length > LargestFile)
            throw new InvalidDataException($"{Name}/{entry.FullName}: {entry.Length} bytes are too many.");
        var copy = new MemoryStream();
        // One reader at a time: the archive is one file with one position.
        lock (archive)
        {
            using var stream = entry.Open();
            var buffer = new byte[64 * 1024];
            while (stream.Read(buffer) is > 0 and var count)
            {
                // What an archive says about its files need not be true.
                if (copy.Length + count > entry.Length)
                    throw new InvalidDataException($"{Name}/{entry.FullName} is longer than the {entry.Length} bytes that it is said to have.");
                copy.Write(buffer, 0, count);
            }
        }
        copy.Position = 0;
        return copy;
    }

    public void Dispose() => archive.Dispose();
}
