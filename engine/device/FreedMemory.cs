namespace Corvel.Engine;

using System.Runtime.InteropServices;

/// <summary>Memory that nothing uses any more: objects, and what pictures and sounds held outside the collected heap.</summary>
static unsafe class FreedMemory
{
    static readonly TimeSpan LongestCollection = TimeSpan.FromSeconds(2);

    static readonly delegate* unmanaged<nuint, int> Trim = FindTrim();

    /// <summary>Nothing else happens meanwhile.</summary>
    public static void Collect()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        GiveBack();
    }

    /// <summary>For another thread than that of the frames, which go on.</summary>
    public static void CollectBesideFrames()
    {
        var before = GC.GetGCMemoryInfo(GCKind.Background).Index;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        SpinWait.SpinUntil(() => GC.GetGCMemoryInfo(GCKind.Background).Index != before, LongestCollection);
        GiveBack();
    }

    /// <summary>Pictures free their pixels only when they are finalized, and some systems keep those for the program until they are asked.</summary>
    static void GiveBack()
    {
        GC.WaitForPendingFinalizers();
        if (Trim is not null) Trim(0);
    }

    static delegate* unmanaged<nuint, int> FindTrim() =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim)
            ? (delegate* unmanaged<nuint, int>)trim
            : null;
}
