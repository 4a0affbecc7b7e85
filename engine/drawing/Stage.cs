namespace Corvel.Engine;

using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

/// <summary>
/// Everything of one world that can be seen, and the order in which it is painted. Without paper it still lays out and
/// answers touches, so that tests need no window.
/// </summary>
public sealed partial class Stage : IPicture, IDisposable
{
    /// <summary>What stands beside the picture when the window has another shape.</summary>
    internal static readonly SKColor Night = new(0x0b, 0x18, 0x26);

    readonly List<Drawable> drawables = [];
    readonly List<Camera> cameras = [];
    readonly Painter painter = new();
    readonly Surround surround = new();
    readonly Pace pace = new();
    SKSizeI window;
    bool groupsChanged;

    public Stage() => Wings = new(this);

    /// <summary>The stage of this thread's world; one without paper is set up when there is none.</summary>
    public static Stage Current
    {
        get
        {
            var world = World.Current;
            if (world.Picture is Stage stage) return stage;
            world.Picture = stage = new();
            return stage;
        }
    }

    /// <summary>Raised when the paper is of no use any more, for someone to lay down another.</summary>
    public event Action<PaperLostException>? PaperLost;

    /// <summary>Where pictures are painted; without it nothing is.</summary>
    public IPaper? Paper { get => painter.Pictures.Paper; set => painter.Pictures.Paper = value; }

    /// <summary>Fills what the game leaves free of the window. It takes no touches.</summary>
    public Sprite? Surround { get => surround.Picture; set => surround.Picture = value; }

    /// <summary>Height of the screen in its own units.</summary>
    public float Height { get; private set; } = Screen.LeastHeight;

    public Rect SafeArea { get; private set; } = new(0, 0, Screen.Width, Screen.LeastHeight);

    /// <summary>The part of the window that the picture fills, in pixels from the upper left corner.</summary>
    public SKRect Frame { get; private set; } = SKRect.Create(Screen.Width, Screen.LeastHeight);

    /// <inheritdoc cref="Screen.DotsPerInch"/>
    public float DotsPerInch { get; set; }

    internal Wings Wings { get; }

    /// <inheritdoc cref="Pace.IsSlow"/>
    internal bool IsSlow => pace.IsSlow;

    internal LayoutQueue Layout { get; } = new();

    /// <summary>What a finger can find in the world.</summary>
    internal List<BoxCollider> Boxes { get; } = [];

    internal Camera? MainCamera { get; private set; }

    /// <summary>What hides a part of the backdrop, if anything does.</summary>
    internal Cover? Cover { get; set; }

    internal IReadOnlyList<Drawable> Drawables => drawables;

    /// <summary>Takes the size of the window in pixels and what notches leave free.</summary>
    public void Resize(int width, int height, SKRect? free = null)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        window = new(width, height);
        var shape = Math.Clamp((float)height / width, Screen.LeastHeight / Screen.Width, Screen.GreatestHeight / Screen.Width);
        float seenWidth = Math.Min(width, height / shape), seenHeight = seenWidth * shape;
        Frame = SKRect.Create((width - seenWidth) / 2, (height - seenHeight) / 2, seenWidth, seenHeight);
        var unit = Screen.Width / seenWidth;
        Height = Screen.Width * shape;
        var area = SKRect.Intersect(free ?? Frame, Frame);
        SafeArea = new((area.Left - Frame.Left) * unit, (Frame.Bottom - area.Bottom) * unit, area.Width * unit, area.Height * unit);
        foreach (var drawable in drawables) (drawable as Canvas)?.FitScreen();
    }

    /// <summary>From pixels of the window to units of the screen.</summary>
    public Vector2 ToScreen(Vector2 pixel)
    {
        var unit = Screen.Width / Frame.Width;
        return new((pixel.X - Frame.Left) * unit, (Frame.Bottom - pixel.Y) * unit);
    }

    /// <summary>From units of the screen to pixels of the window.</summary>
    public Vector2 ToPixel(Vector2 point)
    {
        var unit = Screen.Width / Frame.Width;
        return new(point.X / unit + Frame.Left, Frame.Bottom - point.Y / unit);
    }

    public void Draw(World world)
    {
        Settle();
        painter.Pictures.Tidy();
        try
        {
            var wasWaiting = !Wings.IsEmpty;
            Wings.Look();
            if (!wantsPhotograph && (Wings.IsEmpty ? wasWaiting && IsSlow : pace.IsResting)) return;
            var begin = Stopwatch.GetTimestamp();
            if (Paper?.Begin() is not { } surface) return;
            surface.Canvas.Clear(Night);
            using (painter.Pictures.Look(Sight.Hidden)) surround.Draw(painter, surface.Canvas, window, Frame);
            using var glance = painter.Pictures.Look(Sight.Screen);
            Paint(surface.Canvas, Frame);
            isWhole = glance.HasAll;
            TakePhotograph(surface);
            using var work = Work.Begin(WorkKind.Presenting);
            surface.Flush();
            Paper.Present();
            pace.Count(begin);
        }
        catch (PaperLostException loss) when (PaperLost is not null)
        {
            PaperLost(loss);
        }
    }

    internal void Add(Drawable drawable)
    {
        drawables.Add(drawable);
        groupsChanged = true;
    }

    internal void Remove(Drawable drawable) => drawables.Remove(drawable);

    internal void GroupsChanged() => groupsChanged = true;

    internal void Add(Camera camera)
    {
        cameras.Add(camera);
        FindMainCamera();
    }

    internal void Remove(Camera camera)
    {
        cameras.Remove(camera);
        FindMainCamera();
    }

    void FindMainCamera() => MainCamera = cameras.Find(camera => camera.Owner.Tag == Camera.MainTag) ?? (cameras.Count > 0 ? cameras[0] : null);

    /// <summary>Brings layout and order up to date.</summary>
    internal void Settle()
    {
        Layout.Run();
        if (groupsChanged)
        {
            foreach (var drawable in drawables) drawable.FindGroup();
            groupsChanged = false;
        }
        foreach (var drawable in drawables) (drawable as Canvas)?.FollowCamera();
        SortDrawables();
    }

    /// <summary>From one picture to the next the order hardly changes: this costs one look at each.</summary>
    void SortDrawables()
    {
        for (var i = 1; i < drawables.Count; i++)
        {
            var moved = drawables[i];
            var place = i;
            for (; place > 0 && SortedThing.Compare(drawables[place - 1], moved) > 0; place--) drawables[place] = drawables[place - 1];
            drawables[place] = moved;
        }
        for (var i = 1; i < cameras.Count; i++)
            for (var place = i; place > 0 && cameras[place - 1].Depth > cameras[place].Depth; place--)
                (cameras[place - 1], cameras[place]) = (cameras[place], cameras[place - 1]);
    }

    void Paint(SKCanvas canvas, SKRect frame)
    {
        using var work = Work.Begin(WorkKind.Drawing);
        canvas.Save();
        canvas.ClipRect(frame);
        canvas.Clear(Night);
        Camera? last = null;
        foreach (var camera in cameras)
            if (camera.TargetTexture is null) last = camera;
        var hidden = CountHidden();
        foreach (var camera in cameras)
            if (camera.TargetTexture is null) Paint(canvas, camera, frame, camera == last, hidden);
            else Render(camera);
        if (last is null) Paint(canvas, null, frame, last: true, hidden);
        canvas.Restore();
        canvas.ResetMatrix();
    }

    /// <param name="last">The last camera of the screen also paints what belongs to the screen itself.</param>
    /// <param name="hidden">Of so many drawables only what they lack is asked for.</param>
    void Paint(SKCanvas canvas, Camera? camera, SKRect frame, bool last, int hidden = 0)
    {
        var screen = ScreenView(frame);
        var view = camera?.ViewInto(frame) ?? screen;
        if (camera is { Background.A: > 0 })
        {
            painter.Begin(canvas, SKMatrix.Identity);
            canvas.ResetMatrix();
            // The device clears faster than it paints.
            if (camera.Background.A == 1) canvas.Clear(camera.Background.ToSkia());
            else painter.Fill(frame, camera.Background);
        }
        var sight = painter.Pictures.Sight;
        using var nowhere = hidden > 0 ? new SKNoDrawCanvas(window.Width, window.Height) : null;
        for (var i = 0; i < drawables.Count; i++)
        {
            var drawable = drawables[i];
            if (drawable.Picture is not null) continue;
            var canvasAbove = drawable.Surface;
            var onScreen = canvasAbove is { Mode: CanvasMode.Screen };
            if (onScreen ? !last : canvasAbove is { Mode: CanvasMode.Camera } && (canvasAbove.WorldCamera ?? MainCamera) != camera)
                continue;
            if (camera is not null && !onScreen && !camera.Sees(drawable.Owner)) continue;
            var isHidden = last ? i < hidden : hidden > 0;
            if (isHidden && sight == Sight.Photograph) continue;
            using var glance = painter.Pictures.Look(isHidden ? Sight.Hidden : sight);
            painter.Begin(isHidden ? nowhere! : canvas, onScreen ? screen : view);
            painter.MoveTo(drawable.Owner.WorldMatrix);
            drawable.Draw(painter);
        }
    }

    /// <summary>The screen's own place in the world: around the origin, 100 of its units to one of the world.</summary>
    internal SKMatrix ScreenView(SKRect frame)
    {
        var scale = frame.Width / Screen.Width * Screen.UnitsPerWorldUnit;
        return SKMatrix.CreateScaleTranslation(scale, -scale, frame.MidX, frame.MidY);
    }

    public void Dispose()
    {
        painter.Dispose();
        Paper?.Dispose();
    }
}
