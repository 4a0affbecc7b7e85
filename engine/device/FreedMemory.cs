namespace Corvel.Engine;

using System.Runtime.InteropServices;

/// <summary>What pictures and sounds have freed outside the collected heap. Some systems keep it for the program until they are asked.</summary>
static unsafe class FreedMemory
{
    static readonly delegate* unmanaged<nuint, int> Trim = FindTrim();

    public static void GiveBack()
    {
        if (Trim is not null) Trim(0);
    }

    static delegate* unmanaged<nuint, int> FindTrim() =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out var trim)
            ? (delegate* unmanaged<nuint, int>)trim
            : null;
}
