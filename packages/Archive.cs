namespace Corvel.Packages;

using System.Buffers.Binary;
using System.Formats.Tar;
using System.IO.Compression;

/// <summary>Packs a folder so that its programs may run where it is unpacked, on whatever system it was packed.</summary>
static class Archive
{
    const UnixFileMode Readable = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.GroupRead | UnixFileMode.OtherRead;
    const UnixFileMode Runnable = Readable | UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;

    /// <param name="root">What the archive's one folder is called.</param>
    /// <param name="program">The file that may run, seen from the folder.</param>
    public static void WriteTar(string file, string folder, string root, string program)
    {
        using var packed = new GZipStream(File.Create(file), CompressionLevel.SmallestSize);
        using var tar = new TarWriter(packed);
        foreach (var name in FilesOf(folder))
        {
            using var data = File.OpenRead(Path.Combine(folder, name));
            tar.WriteEntry(new PaxTarEntry(TarEntryType.RegularFile, $"{root}/{name}") { Mode = name == program ? Runnable : Readable, DataStream = data });
        }
    }

    public static void WriteZip(string file, string folder, string root, string program)
    {
        using (var zip = ZipFile.Open(file, ZipArchiveMode.Create))
            foreach (var name in FilesOf(folder))
            {
                const int regularFile = 0x8000;
                zip.CreateEntryFromFile(Path.Combine(folder, name), $"{root}/{name}", CompressionLevel.SmallestSize).ExternalAttributes =
                    (regularFile | (int)(name == program ? Runnable : Readable)) << 16;
            }
        SayItWasPackedOnUnix(file);
    }

    public static IEnumerable<string> FilesOf(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal);

    /// <summary>Packed on Windows, an archive says so in each line of its list, and then nobody looks who may run.</summary>
    static void SayItWasPackedOnUnix(string file)
    {
        const int endLength = 22, lineLength = 46;
        const byte unix = 3;
        var zip = File.ReadAllBytes(file);
        var end = zip.AsSpan(zip.Length - endLength);
        var line = BinaryPrimitives.ReadInt32LittleEndian(end[16..]);
        for (var left = BinaryPrimitives.ReadUInt16LittleEndian(end[10..]); left > 0; left--)
        {
            zip[line + 5] = unix;
            var lengths = zip.AsSpan(line + 28, 6);
            line += lineLength + BinaryPrimitives.ReadUInt16LittleEndian(lengths) + BinaryPrimitives.ReadUInt16LittleEndian(lengths[2..]) + BinaryPrimitives.ReadUInt16LittleEndian(lengths[4..]);
        }
        File.WriteAllBytes(file, zip);
    }
}
