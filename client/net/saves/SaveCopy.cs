namespace Orlend.Sdk.Pipeline;

using System.Globalization;
using System.IO.Compression;

/// <summary>All models of one save, in one file.</summary>
public sealed class SaveCopy(string path)
{
    /// <summary>An entry has to have a name, and the player's own id is empty.</summary>
    const string Prefix = "model";

    /// <summary>An archive knows no other years.</summary>
    const int FirstYear = 1980, LastYear = 2107;

    public string Path => path;

    /// <summary>The newer copy has the higher one; 0 where there is none that can be read.</summary>
    public long Number
    {
        get
        {
            try
            {
                if (!File.Exists(path)) return 0;
                using var archive = Open();
                return long.Parse(archive.Comment, CultureInfo.InvariantCulture);
            }
            catch (Exception exception) when (exception is InvalidDataException or FormatException || Disk.IsRefusal(exception))
            {
                return 0;
            }
        }
    }

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public SavedGame Read()
    {
        using var archive = Open();
        return new(
            archive.Entries.ToDictionary(entry => entry.Name[Prefix.Length..], Unpack),
            archive.Entries.Max(entry => entry.LastWriteTime.LocalDateTime));
    }

    internal static byte[] Pack(SavedGame game, long number)
    {
        var savedAt = game.SavedAt.Year is >= FirstYear and <= LastYear ? game.SavedAt : new(System.Math.Clamp(game.SavedAt.Year, FirstYear, LastYear), 1, 1);
        using var file = new MemoryStream();
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
        {
            archive.Comment = number.ToString(CultureInfo.InvariantCulture);
            foreach (var (id, data) in game.Models)
            {
                var entry = archive.CreateEntry(Prefix + id, CompressionLevel.Fastest);
                entry.LastWriteTime = savedAt;
                using var stream = entry.Open();
                stream.Write(data);
            }
        }
        return file.ToArray();
    }

    ZipArchive Open() => new(new MemoryStream(SaveDisk.Read(path)));

    static byte[] Unpack(ZipArchiveEntry entry)
    {
        using var data = new MemoryStream();
        using var stream = entry.Open();
        stream.CopyTo(data);
        return data.ToArray();
    }
}
