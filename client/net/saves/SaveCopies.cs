namespace Orlend.Sdk.Pipeline;

/// <summary>Older saves, for the day on which the present one cannot be read.</summary>
public sealed class SaveCopies(string folder, SaveDisk disk)
{
    readonly Lock _gate = new();
    readonly HashSet<string> _complaints = [];
    long _lastNumber;

    /// <summary>The save before the present one.</summary>
    public SaveCopy Previous { get; } = new(Path.Combine(folder, "previous.zip"));

    /// <summary>The save with which the game last came as far as the map: it could be read, and played on with.</summary>
    public SaveCopy Proven { get; } = new(Path.Combine(folder, "proven.zip"));

    /// <summary>Those that are there, the newest one first.</summary>
    public IReadOnlyList<SaveCopy> Present =>
        [.. ((SaveCopy[])[Previous, Proven]).Where(copy => copy.Number > 0).OrderByDescending(copy => copy.Number)];

    /// <summary>Copies are numbered, since a clock may be set back.</summary>
    public void Write(SavedGame game, SaveCopy copy)
    {
        lock (_gate)
        {
            if (_lastNumber == 0) _lastNumber = System.Math.Max(Previous.Number, Proven.Number);
            Directory.CreateDirectory(Path.GetDirectoryName(copy.Path)!);
            disk.Write(copy.Path + SaveDisk.Unfinished, SaveCopy.Pack(game, ++_lastNumber));
            disk.Move(copy.Path + SaveDisk.Unfinished, copy.Path);
        }
    }

    /// <summary>False when there is no new copy: the old one stays, and the game goes on.</summary>
    public bool TryWrite(SavedGame game, SaveCopy copy)
    {
        try
        {
            Write(game, copy);
            return true;
        }
        catch (Exception exception)
        {
            // Every save tries again, and the log has other things to tell.
            var complaint = $"There is no new {Path.GetFileName(copy.Path)}: {exception.Message}";
            if (_complaints.Add(complaint)) Log.Warning(complaint);
            return false;
        }
    }
}
