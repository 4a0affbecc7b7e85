namespace Corvel.Engine;

using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>Paints into a window through OpenGL.</summary>
sealed unsafe class GlPaper : IPaper
{
    /// <summary>GL_RGBA8, the only kind of pixel that every system offers.</summary>
    const uint PixelFormat = 0x8058;

    /// <summary>For what Skia keeps for itself, beside the pictures that <see cref="PaintedPictures"/> counts.</summary>
    const long OwnMemory = 96 << 20;

    /// <summary>What it has not used for so long goes, looked at once in so many frames.</summary>
    const long UnusedMilliseconds = 1000, Pause = 20;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* state;
    readonly GRContext context;
    GRBackendRenderTarget? target;
    SKSurface? surface;
    long frame;

    GlPaper(SDL_Window* window, SDL_GLContextState* state, GRContext context)
    {
        this.window = window;
        this.state = state;
        this.context = context;
        context.SetResourceCacheLimit(OwnMemory);
        SDL_GL_SetSwapInterval(1);
    }

    /// <summary>What to ask for before a window is opened.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
    }

    /// <summary>None when this machine's OpenGL is missing or too old; the log tells which.</summary>
    public static GlPaper? Open(SDL_Window* window)
    {
        var state = SDL_GL_CreateContext(window);
        if (state is null)
        {
            Log.Warning($"The game is drawn without OpenGL: {SDL_GetError()}");
            return null;
        }
        // On X11 Skia would call functions for EGL through a display that is not there.
        using var functions = GRGlInterface.Create(static name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        if (functions is not null && GRContext.CreateGl(functions) is { } context)
        {
            GraphicsDevice.Describe();
            return new(window, state, context);
        }
        Log.Warning("The game is drawn without OpenGL: the one on this machine is too old.");
        SDL_GL_DestroyContext(state);
        return null;
    }

    public float Density => 1;

    /// <summary>Each picture is finished before the next begins, as a measurement needs it.</summary>
    public bool WaitsForDevice { get; set; }

    public SKSurface? Begin()
    {
        if (context.IsAbandoned) throw new PaperLostException("The graphics device was lost.");
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width <= 0 || height <= 0) return null;
        if (surface is not null && target!.Width == width && target.Height == height) return surface;
        Forget();
        target = new(width, height, 0, 8, new GRGlFramebufferInfo(0, PixelFormat));
        return surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new PaperLostException($"The graphics device gives no picture of {width} x {height} pixels.");
    }

    public void Present()
    {
        context.Flush(true, WaitsForDevice);
        if (++frame % Pause == 0) context.PurgeUnusedResources(UnusedMilliseconds);
        SDL_GL_SwapWindow(window);
    }

    public SKSurface MakeSurface(int width, int height, bool isOpaque = false) =>
        SKSurface.Create(context, false, new SKImageInfo(width, height, SKColorType.Rgba8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul))
        ?? throw new PaperLostException($"The graphics device has no room for a picture of {width} x {height} pixels.");

    /// <summary>On the device alone: one copy is enough.</summary>
    public SKImage Keep(SKImage picture)
    {
        using var work = Work.Begin(WorkKind.Uploading);
        if (picture.IsTextureBacked || picture.ToTextureImage(context, mipmapped: false, budgeted: false) is not { } kept)
            return picture;
        picture.Dispose();
        return kept;
    }

    void Forget()
    {
        surface?.Dispose();
        target?.Dispose();
        (surface, target) = (null, null);
    }

    public void Dispose()
    {
        Forget();
        context.Dispose();
        SDL_GL_DestroyContext(state);
    }
}
