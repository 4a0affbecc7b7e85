namespace Corvel.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>
/// What a display on X11 refuses to do. Its library ends the program at an error that nobody takes, be it only that OpenGL is there
/// and its driver does not load.
/// </summary>
static unsafe partial class DisplayErrors
{
    const string Library = "libX11.so.6";
    const int LongestText = 256;

    /// <summary>Codes for something on the display that is not there any more.</summary>
    const byte NoWindow = 3, NoDrawable = 9;

    static int told;

    /// <summary>Whoever asked the display learns of the refusal as well, and can do without. Call once a display is there.</summary>
    public static void Outlive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") TakeErrors(&Tell);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Tell(nint display, Refusal* refusal)
    {
        if (refusal->Error is NoWindow or NoDrawable && IsOurs(refusal->Resource))
        {
            // Without its window the game would run on unseen, and let no other one start.
            Log.Error("Another program has destroyed the game's window: the game ends.");
            Environment.Exit(1);
        }
        // One that comes with every picture would fill the disk.
        var kind = refusal->Error << 16 | refusal->Request << 8 | refusal->Part;
        if (Interlocked.Exchange(ref told, kind) == kind) return 0;
        var text = stackalloc byte[LongestText];
        Describe(display, refusal->Error, text, LongestText);
        Log.Warning($"The display refuses request {refusal->Request}.{refusal->Part}: {Marshal.PtrToStringUTF8((nint)text)}");
        return 0;
    }

    static bool IsOurs(nuint resource)
    {
        int count;
        var windows = SDL_GetWindows(&count);
        var isOurs = false;
        for (var i = 0; i < count; i++)
            isOurs |= (nuint)SDL_GetNumberProperty(SDL_GetWindowProperties(windows[i]), SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0) == resource;
        SDL_free(windows);
        return isOurs;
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
        public readonly nuint Resource;
        readonly nuint serial;
        public readonly byte Error, Request, Part;
    }
}
