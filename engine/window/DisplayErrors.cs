namespace Corvel.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

/// <summary>
/// What a display on X11 refuses to do. Its library ends the program at an error that nobody takes: so it went where OpenGL is there
/// and its driver does not load, before any window was seen.
/// </summary>
static unsafe partial class DisplayErrors
{
    const string Library = "libX11.so.6";
    const int LongestText = 256;

    static int told;

    /// <summary>Whoever asked the display learns of the refusal as well, and can do without. Call once a display is there.</summary>
    public static void Outlive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") TakeErrors(&Tell);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Tell(nint display, Refusal* refusal)
    {
        // One that comes with every picture would fill the disk.
        var kind = refusal->Error << 16 | refusal->Request << 8 | refusal->Part;
        if (Interlocked.Exchange(ref told, kind) == kind) return 0;
        var text = stackalloc byte[LongestText];
        Describe(display, refusal->Error, text, LongestText);
        Log.Warning($"The display refuses request {refusal->Request}.{refusal->Part}: {Marshal.PtrToStringUTF8((nint)text)}");
        return 0;
    }

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint TakeErrors(delegate* unmanaged[Cdecl]<nint, Refusal*, int> handler);

    [LibraryImport(Library, EntryPoint = "XGetErrorText")]
    private static partial int Describe(nint display, int error, byte* text, int length);

    /// <summary>XErrorEvent, as the library lays it out.</summary>
    [StructLayout(LayoutKind.Sequential)]
    readonly struct Refusal
    {
        readonly int type;
        readonly nint display;
        readonly nuint resource, serial;
        public readonly byte Error, Request, Part;
    }
}
