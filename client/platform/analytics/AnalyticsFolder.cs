namespace Orlend.Sdk.Analytics.Client;

using System.Buffers.Binary;
using System.Globalization;

/// <summary>Reports on the disk, in files of a few seconds each. Only the player's own user can read them.</summary>
sealed class AnalyticsFolder
{
    const string FileEnding = ".analytics";
    const int FileFormatVersion = 1;
    const int LargestRecord = 1024 * 1024;

    /// <summary>Bytes of reports in one file.</summary>
    const int MaxEventBlockSize = 20480;

    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    readonly string _path;
    readonly string _counterPath;
    readonly TimeProvider _clock;
    string? _current;
    long _size;
    long? _counter;

    public AnalyticsFolder(string path, TimeProvider clock)
    {
        (_path, _clock) = (path, clock);
        _counterPath = Path.Combine(path, "PrevAnalyticsEventId.txt");
        BlacklistPath = Path.Combine(path, "BlackList.txt");
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, OwnerOnly | UnixFileMode.UserExecute);
    }

    public string BlacklistPath { get; }

    /// <summary>Of the last time; empty when there was none.</summary>
    public string Blacklist
    {
        get => File.Exists(BlacklistPath) ? File.ReadAllText(BlacklistPath) : "";
        set => Replace(BlacklistPath, value);
    }

    /// <summary>Gives the first of so many numbers that no report had before, in any run.</summary>
    public long TakeNumbers(int count)
    {
        if (_counter is null && File.Exists(_counterPath) && long.TryParse(File.ReadAllText(_counterPath), CultureInfo.InvariantCulture, out var last))
            _counter = System.Math.Max(0, last);
        var first = (_counter ?? 0) + 1;
        _counter = first + count - 1;
        Replace(_counterPath, _counter.Value.ToString(CultureInfo.InvariantCulture));
        return first;
    }

    public void Append(byte[] report)
    {
        if (_current is null || _size + report.Length >= MaxEventBlockSize) BeginFile();
        using var file = new FileStream(_current!, FileMode.Append);
        Write(file, report.Length);
        file.Write(report);
        _size += report.Length;
    }

    /// <summary>What comes next goes into a new file, and the present one can be sent.</summary>
    public void CloseFile() => _current = null;

    /// <summary>The oldest first.</summary>
    public List<string> GetClosedFiles()
    {
        var files = Directory.GetFiles(_path, "*" + FileEnding).Where(file => file != _current).ToList();
        files.Sort(StringComparer.Ordinal);
        return files;
    }

    /// <summary>The reports of a file, as far as it is whole. None for one of another game's version.</summary>
    /// <param name="fail">Told where a file breaks off.</param>
    public static List<byte[]> Read(string path, Action<string> fail)
    {
        using var file = File.OpenRead(path);
        List<byte[]> reports = [];
        if (ReadNumber(file) != FileFormatVersion) return reports;
        while (file.Position < file.Length)
        {
            var length = file.Length - file.Position >= sizeof(int) ? ReadNumber(file) : -1;
            if (length is < 0 or > LargestRecord || length > file.Length - file.Position)
            {
                fail($"{Path.GetFileName(path)} breaks off after {reports.Count} reports.");
                break;
            }
            var report = new byte[length];
            file.ReadExactly(report);
            reports.Add(report);
        }
        return reports;
    }

    void BeginFile()
    {
        for (var number = 0; ; number++)
        {
            _current = Path.Combine(_path, string.Create(CultureInfo.InvariantCulture, $"{_clock.GetUtcNow():yyyy-MM-dd_HH.mm.ss}_{number}{FileEnding}"));
            if (!File.Exists(_current)) break;
        }
        _size = 0;
        using var file = Create(_current);
        Write(file, FileFormatVersion);
    }

    /// <summary>A text is there as a whole or not at all, whenever the machine goes out.</summary>
    static void Replace(string path, string text)
    {
        var unfinished = path + ".new";
        File.Delete(unfinished);
        using (var writer = new StreamWriter(Create(unfinished))) writer.Write(text);
        File.Move(unfinished, path, overwrite: true);
    }

    static FileStream Create(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerOnly;
        return new(path, options);
    }

    static void Write(FileStream file, int number)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, number);
        file.Write(bytes);
    }

    static int ReadNumber(FileStream file)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        file.ReadExactly(bytes);
        return BinaryPrimitives.ReadInt32LittleEndian(bytes);
    }
}
