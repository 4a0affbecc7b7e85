namespace Corvel.Engine;

using System.Runtime.InteropServices;

/// <summary>The memory that pictures take outside of .NET.</summary>
static partial class PictureMemory
{
    /// <summary>M_MMAP_THRESHOLD of glibc.</summary>
    const int SizeOfOwnBlocks = -3;

    const int LargeBytes = 256 << 10;

    /// <summary>
    /// Pictures come and go in all sizes. glibc would soon lay them between small things, where the holes that they leave stay with
    /// the program: a third of its memory after an hour. Blocks of their own go back to the system.
    /// </summary>
    public static void GiveBackAtOnce()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(SizeOfOwnBlocks, LargeBytes);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another library than glibc looks after its memory in its own way.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
