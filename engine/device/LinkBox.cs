namespace Corvel.Engine;

/// <summary>
/// Lies beside the lock of a folder. A start that was given a link leaves it here first: a game that is open there already takes it.
/// It holds one link at most, the last.
/// </summary>
public sealed class LinkBox(string folder)
{
    readonly string file = Path.Combine(folder, "link");

    /// <summary>False for a folder that takes no file: no other game would find it.</summary>
    public bool Leave(string link)
    {
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(file + ".new", link);
            File.Move(file + ".new", file, overwrite: true);
            return true;
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            Log.Warning($"The link could not be handed over: {exception.Message}");
            return false;
        }
    }

    /// <summary>None when it is empty.</summary>
    public string? Take()
    {
        if (!File.Exists(file)) return null;
        try
        {
            var link = File.ReadAllText(file);
            File.Delete(file);
            return link;
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            // Somebody is writing there. It is looked at again in a moment.
            return null;
        }
    }
}
