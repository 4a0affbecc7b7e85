namespace Corvel.Engine;

using System.Globalization;
using System.Runtime.InteropServices;
using static SDL.SDL3;

/// <summary>What OpenGL says about the device that draws.</summary>
static unsafe class GraphicsDevice
{
    const uint Renderer = 0x1F01, ShadingLanguageVersion = 0x8B8C;

    /// <summary>The makers of devices have different questions for the memory. The answer comes in kilobytes.</summary>
    const uint TotalMemory = 0x9048, FreeTextureMemory = 0x87FC;

    /// <summary>Call while its context is the present one.</summary>
    public static void Describe()
    {
        Device.GraphicsName = Ask(Renderer);
        // "4.60 NVIDIA" is level 460.
        if (double.TryParse(Ask(ShadingLanguageVersion).Split(' ')[0], CultureInfo.InvariantCulture, out var version))
            Device.GraphicsShaderLevel = (int)Math.Round(version * 100);
        Device.GraphicsMemoryMegabytes = Math.Max(AskNumber(TotalMemory), AskNumber(FreeTextureMemory)) / 1024;
    }

    static string Ask(uint question)
    {
        var getString = (delegate* unmanaged<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        return getString is null ? "" : Marshal.PtrToStringUTF8(getString(question)) ?? "";
    }

    /// <summary>A device that does not know the question leaves the numbers alone and notes an error, which nobody else should find.</summary>
    static int AskNumber(uint question)
    {
        var getNumbers = (delegate* unmanaged<uint, int*, void>)SDL_GL_GetProcAddress("glGetIntegerv");
        var getError = (delegate* unmanaged<uint>)SDL_GL_GetProcAddress("glGetError");
        if (getNumbers is null || getError is null) return 0;
        var numbers = stackalloc int[4];
        getNumbers(question, numbers);
        return getError() == 0 ? numbers[0] : 0;
    }
}
