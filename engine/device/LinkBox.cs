namespace Corvel.Engine;

using System.Runtime.InteropServices;

/// <summary>
/// Lies beside the lock of a folder. A start that finds it locked leaves its link here, or an empty one: a game that is open there
/// already takes it. It holds one link at most, the last.
/// </summary>
public sealed partial class LinkBox(string folder)
{
    /// <summary>ASFW_ANY of Windows.</summary>
    const int Everybody = -1;

    /// <summary>A folder on a network has one for each machine: nobody sees a window that comes to the front on another.</summary>
    readonly string file = Path.Combine(folder, $"link.{Environment.MachineName}");

    public bool IsEmpty => !File.Exists(file);

    /// <summary>False for a folder that takes no file: no other game would find it.</summary>
    public bool Leave(string link)
    {
        // On Windows only a program that the player has just started can bring a window to the front, and whoever it allows.
        if (OperatingSystem.IsWindows()) AllowToFront(Everybody);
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

    [LibraryImport("user32", EntryPoint = "AllowSetForegroundWindow")]
    private static partial int AllowToFront(int process);
}
