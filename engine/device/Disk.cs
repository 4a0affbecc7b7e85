namespace Corvel.Engine;

/// <summary>What every program has to expect of a disk.</summary>
public static class Disk
{
    /// <summary>In milliseconds. Another program, such as one that looks for viruses, may hold a file for a moment.</summary>
    const int LongestHold = 1000, Pause = 100;

    /// <summary>How Linux, macOS and Windows say that somebody else has the file, or a part of it.</summary>
    static readonly int[] Held = [11, 35, unchecked((int)0x80070020), unchecked((int)0x80070021)];

    /// <summary>It has no room, is gone, or keeps the game out: nothing that the game did wrong.</summary>
    public static bool IsRefusal(Exception exception) => exception is IOException or UnauthorizedAccessException;

    /// <summary>Another program has the file to itself for a while: nothing is wrong with it.</summary>
    public static bool IsHeld(Exception? exception) => exception is IOException && Held.Contains(exception.HResult);

    /// <summary>Waits for whoever holds the file.</summary>
    /// <param name="read">Such as <see cref="File.ReadAllText(string)"/>.</param>
    public static T ReadPatiently<T>(string file, Func<string, T> read)
    {
        for (var held = 0; ; held += Pause)
        {
            try
            {
                return read(file);
            }
            catch (Exception exception) when (IsRefusal(exception) && held < LongestHold && File.Exists(file))
            {
                Thread.Sleep(Pause);
            }
        }
    }

    /// <summary>The same for a file that is to be moved or deleted. Windows replaces no other one with it either, while somebody so much as reads that.</summary>
    public static void ChangePatiently(string file, Action<string> change) => ReadPatiently(file, free =>
    {
        change(free);
        return true;
    });
}
