namespace Corvel.Engine;

using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;

/// <summary>
/// What the game's drawings say, read when the game is built. To read an SVG file takes ten milliseconds and leaves half a megabyte
/// behind; its page is there at once. A page is found by what its file holds, so that a drawing which has changed since is read anew.
/// </summary>
public sealed class DrawingBook : IDisposable
{
    /// <summary>Lies beside the program.</summary>
    public const string FileName = "drawings.book";

    readonly record struct Page(Guid Drawing, bool IsFigure);

    readonly SafeFileHandle file;
    readonly Dictionary<Page, (long Start, int Length, ulong Check)> pages = [];

    internal DrawingBook(string path)
    {
        using var index = new BinaryReader(Disk.ReadPatiently(path, File.OpenRead));
        var start = index.ReadInt64();
        for (var left = index.ReadInt32(); left > 0; left--)
        {
            var (page, length) = (new Page(new(index.ReadBytes(16)), index.ReadBoolean()), index.ReadInt32());
            pages[page] = (start, length, index.ReadUInt64());
            start += length;
        }
        file = Disk.ReadPatiently(path, static path => File.OpenHandle(path, options: FileOptions.RandomAccess));
    }

    internal static DrawingBook? Installed { get; } = Find(Path.Combine(AppContext.BaseDirectory, FileName));

    /// <summary>None where a program was built without it, or it cannot be read. Each drawing is read from its own file then.</summary>
    internal static DrawingBook? Find(string path)
    {
        try
        {
            return File.Exists(path) ? new(path) : null;
        }
        // An index that was cut short ends amid an entry.
        catch (Exception exception) when (exception is ArgumentException || Disk.IsRefusal(exception))
        {
            Log.Warning($"{path} cannot be read, and the game starts more slowly: {exception.Message}");
            return null;
        }
    }

    public void Dispose() => file.Dispose();

    internal static byte[] Digest(byte[] drawing) => SHA256.HashData(drawing);

    /// <summary>The page of a drawing, as a figure with moving parts or as a whole. None also where the disk has damaged it or cannot read it, or the book ends before it.</summary>
    internal BinaryReader? Open(ReadOnlySpan<byte> digest, bool asFigure)
    {
        if (!pages.TryGetValue(PageOf(digest, asFigure), out var place)) return null;
        if (place.Start < 0 || place.Length < 0 || place.Length > RandomAccess.GetLength(file) - place.Start) return null;
        var content = new byte[place.Length];
        try
        {
            for (var read = 0; read < content.Length;)
            {
                var more = RandomAccess.Read(file, content.AsSpan(read), place.Start + read);
                if (more == 0) return null;
                read += more;
            }
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            return null;
        }
        return CheckOf(content) == place.Check ? new(new MemoryStream(content)) : null;
    }

    /// <summary>Reads all drawings of a folder. Those with a mistake are left out, and the game tells of it when it needs them.</summary>
    public static void Write(string folder, string path)
    {
        var written = Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal).AsParallel().AsOrdered().SelectMany(ReadPages).DistinctBy(entry => entry.Page).ToList();
        var unfinished = path + ".new";
        using (var book = new BinaryWriter(File.Create(unfinished))) WriteBook(book, written);
        File.Move(unfinished, path, overwrite: true);
    }

    static void WriteBook(BinaryWriter book, List<(Page Page, byte[] Content)> written)
    {
        const int EntrySize = 16 + sizeof(bool) + sizeof(int) + sizeof(ulong);
        book.Write((long)sizeof(long) + sizeof(int) + written.Count * EntrySize);
        book.Write(written.Count);
        foreach (var (page, content) in written)
        {
            book.Write(page.Drawing.ToByteArray());
            book.Write(page.IsFigure);
            book.Write(content.Length);
            book.Write(CheckOf(content));
        }
        foreach (var (_, content) in written) book.Write(content);
    }

    static List<(Page Page, byte[] Content)> ReadPages(string file)
    {
        var bytes = File.ReadAllBytes(file);
        var digest = Digest(bytes);
        try
        {
            var drawing = SvgFile.Read(new MemoryStream(bytes), file);
            List<(Page, byte[])> written = [(PageOf(digest, asFigure: false), Save(Sprite.FromSvg(drawing).Write))];
            if (FigureArt.IsFigure(drawing)) written.Add((PageOf(digest, asFigure: true), Save(FigureArt.Read(drawing).Write)));
            return written;
        }
        catch (InvalidDataException mistake)
        {
            Console.WriteLine(mistake.Message);
            return [];
        }
    }

    static Page PageOf(ReadOnlySpan<byte> digest, bool asFigure) => new(new(digest[..16]), asFigure);

    static ulong CheckOf(byte[] content) => BitConverter.ToUInt64(Digest(content));

    static byte[] Save(Action<BinaryWriter> write)
    {
        var content = new MemoryStream();
        write(new(content));
        return content.ToArray();
    }
}
