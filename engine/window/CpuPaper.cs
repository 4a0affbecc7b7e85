namespace Corvel.Engine;

using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>Paints in memory and copies the result into a window. Large windows get fewer pixels, so that the game stays fluent.</summary>
sealed unsafe class CpuPaper : IPaper
{
    const int MostPixels = 600 * 1067;

    readonly SDL_Window* window;
    readonly SDL_Renderer* renderer;
    SDL_Texture* texture;
    SKSurface? surface;
    SKBitmap? pixels;

    public CpuPaper(SDL_Window* window)
    {
        this.window = window;
        renderer = SDL_CreateRenderer(window, (Utf8String)null);
        if (renderer is null) renderer = SDL_CreateRenderer(window, "software");
        if (renderer is null) throw new WindowException($"The window cannot be drawn in: {SDL_GetError()}");
    }

    public float Density
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return MathF.Min(1, MathF.Sqrt(MostPixels / Math.Max(1f, (float)width * height)));
        }
    }

    public SKSurface? Begin()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width <= 0 || height <= 0) return null;
        var density = Density;
        (width, height) = (Math.Max(1, (int)(width * density)), Math.Max(1, (int)(height * density)));
        if (surface is not null && pixels!.Width == width && pixels.Height == height) return surface;
        Forget();
        pixels = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        CreateTexture();
        if (texture is null)
            throw new InvalidOperationException($"The window takes no picture of {width} x {height} pixels: {SDL_GetError()}");
        return surface = SKSurface.Create(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
    }

    public void Present()
    {
        if (!Fill())
        {
            // A graphics device that was started anew has forgotten its pictures. While it gives no new one, the window stays as it is.
            SDL_DestroyTexture(texture);
            CreateTexture();
            if (!Fill()) return;
        }
        SDL_RenderClear(renderer);
        SDL_RenderTexture(renderer, texture, null, null);
        SDL_RenderPresent(renderer);
    }

    public SKSurface MakeSurface(int width, int height, bool isOpaque = false) =>
        SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul));

    void CreateTexture() =>
        texture = SDL_CreateTexture(renderer, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STREAMING, pixels!.Width, pixels.Height);

    bool Fill() => SDL_UpdateTexture(texture, null, pixels!.GetPixels(), pixels.RowBytes);

    void Forget()
    {
        surface?.Dispose();
        pixels?.Dispose();
        if (texture is not null) SDL_DestroyTexture(texture);
        (surface, pixels) = (null, null);
        texture = null;
    }

    public void Dispose()
    {
        Forget();
        SDL_DestroyRenderer(renderer);
    }
}
