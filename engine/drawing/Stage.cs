namespace Corvel.Engine;

using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

/// <summary>
/// Everything of one world that can be seen, and the order in which it is painted. Without paper it still lays out and
/// answers touches, so that tests need no window.
/// </summary>
public sealed class Stage : IPicture, IDisposable
{
    /// <summary>What stands beside the picture when the window has another shape.</summary>
    internal static readonly SKColor Night = new(0x0b, 0x18, 0x26);

    readonly List<Drawable> drawables = [];
    readonly List<Camera> cameras = [];
    readonly Painter painter = new();
    readonly Surround surround = new();
    readonly List<IFetching> fetching = [];
    readonly List<Drawable> below = [];
    readonly List<SceneObject> curtains = [];
    SKSizeI window;
    bool groupsChanged, wantsPhotograph;
    Texture? photograph;

    /// <summary>Nothing was missing in the latest picture, not even of what could not be seen.</summary>
    bool isWhole;

    const string PhotographName = "Photograph";

    /// <summary>In milliseconds: longer than that no picture fails to come, and whatever moves in such steps only jumps.</summary>
    const double LongestRest = 50, Step = 40;

    /// <summary>When the latest picture was there, and how long that one and the one before had taken.</summary>
    long presented;
    TimeSpan latest, earlier;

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

    /// <summary>Each picture takes so long that fades would be two or three steps, and hold up whoever waits for their end.</summary>
    internal bool IsSlow => Math.Min(latest.TotalMilliseconds, earlier.TotalMilliseconds) > Step;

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

    /// <summary>
    /// From now on the object hides all that lies below its canvas, which stands on the screen itself. Nothing of that is painted any
    /// more, but what it lacks may still come. Whoever opens the curtain awaits <see cref="WhenWholeAsync"/> before.
    /// </summary>
    public void Close(SceneObject curtain)
    {
        if (!curtains.Contains(curtain)) curtains.Add(curtain);
    }

    public void Open(SceneObject curtain) => curtains.Remove(curtain);

    public void Draw(World world)
    {
        Settle();
        painter.Pictures.Tidy();
        try
        {
            var wasWaiting = !Wings.IsEmpty;
            Wings.Look();
            if (!wantsPhotograph && (Wings.IsEmpty ? wasWaiting && IsSlow : IsResting())) return;
            var begin = Stopwatch.GetTimestamp();
            if (Paper?.Begin() is not { } surface) return;
            surface.Canvas.Clear(Night);
            painter.Pictures.Sight = Sight.Hidden;
            surround.Draw(painter, surface.Canvas, window, Frame);
            painter.Pictures.Sight = Sight.Screen;
            var missing = painter.Pictures.Missing;
            Paint(surface.Canvas, Frame);
            isWhole = painter.Pictures.Missing == missing;
            if (wantsPhotograph && surface.Snapshot(SKRectI.Round(Frame)) is { } seen) photograph = new(PhotographName, seen);
            using var work = Work.Begin(WorkKind.Presenting);
            surface.Flush();
            Paper.Present();
            presented = Stopwatch.GetTimestamp();
            (earlier, latest) = (latest, Stopwatch.GetElapsedTime(begin, presented));
        }
        catch (PaperLostException loss) when (PaperLost is not null)
        {
            PaperLost(loss);
        }
    }

    /// <summary>
    /// Where the processor stands in for a graphics card, painters and pictures take it from each other: half the time is for the page
    /// that waits.
    /// </summary>
    bool IsResting() => Stopwatch.GetElapsedTime(presented).TotalMilliseconds < Math.Min(latest.TotalMilliseconds, LongestRest);

    /// <summary>
    /// Completes when all is fetched and painted that will be seen as soon as a curtain opens, or something transparent appears;
    /// after two seconds at the latest.
    /// </summary>
    public async Task WhenWholeAsync()
    {
        if (Paper is null) return;
        var start = Time.UnscaledNow;
        do await Loop.FrameEnd();
        while ((!isWhole || !Wings.IsEmpty || World.FindAll<IFetching>().Exists(static part => part.IsFetching)) && Time.UnscaledNow < start + Wings.Patience);
    }

    /// <summary>Completes when all pictures of a hidden object are fetched and painted, so that it can be shown; after two seconds at the latest.</summary>
    public async Task WhenPaintedAsync(SceneObject hidden)
    {
        var start = Time.UnscaledNow;
        while (hidden.IsAlive && !IsReady() && Time.UnscaledNow < start + Wings.Patience) await Loop.NextFrame();

        bool IsReady() => Paper is null || LookAhead(hidden) && !hidden.AllInChildren<IFetching>(includeInactive: true).Exists(static part => part.IsFetching);
    }

    /// <summary>
    /// Asks for the pictures of what comes next below an object, and waits for nothing: what lies just beyond an edge, and what is
    /// hidden right after something seen, such as the next shot of a film.
    /// </summary>
    /// <returns>All are there already.</returns>
    public bool LookAhead(SceneObject place)
    {
        if (Paper is null) return true;
        painter.LooksAhead = true;
        var isWhole = PaintUnseen(place);
        painter.LooksAhead = false;
        return isWhole;
    }

    /// <summary>Asks for all pictures that a page will need, without painting it. False while something is missing.</summary>
    internal bool Rehearse(View page)
    {
        fetching.Clear();
        page.Owner.CollectInChildren(fetching, includeInactive: false);
        page.Pose(1);
        var isWhole = PaintUnseen(page.Owner);
        page.Pose(page.Progress);
        return isWhole && !fetching.Exists(static part => part.IsFetching);
    }

    /// <summary>Goes through all that lies below an object as if it were painted, each thing as it will soon stand. False when a picture was missing.</summary>
    bool PaintUnseen(SceneObject place)
    {
        using var work = Work.Begin(WorkKind.Drawing, place);
        var gaps = painter.Pictures.Gaps;
        painter.Pictures.Sight = Sight.Hidden;
        World.Current.Tweens.Foresee(place, () =>
        {
            // Who looks ahead sees as much again on every side.
            var (size, shift) = painter.LooksAhead ? (3, SKMatrix.CreateTranslation(window.Width, window.Height)) : (1, SKMatrix.Identity);
            using var canvas = new SKNoDrawCanvas(window.Width * size, window.Height * size);
            Paint(place, canvas, shift);
        });
        painter.Pictures.Sight = Sight.Screen;
        return painter.Pictures.Gaps == gaps;
    }

    void Paint(SceneObject place, SKCanvas canvas, SKMatrix shift)
    {
        below.Clear();
        place.CollectInChildren(below, includeInactive: painter.LooksAhead);
        foreach (var drawable in below)
        {
            if (drawable.Picture is not null) continue;
            painter.Begin(canvas, shift.PreConcat(ViewOf(drawable.Surface)));
            painter.MoveTo(drawable.Owner.WorldMatrix);
            drawable.Draw(painter);
        }
        // Popups have no canvas of their own.
        if (place.Get<Canvas>() is not null || place.InParents<Canvas>() is not { } above) return;
        painter.Begin(canvas, shift.PreConcat(ViewOf(above.Surface)));
        above.DrawTree(place, painter, 1);
    }

    SKMatrix ViewOf(Canvas? surface) =>
        surface is { Mode: CanvasMode.Screen } || (surface?.WorldCamera ?? MainCamera) is not { } camera ? ScreenView(Frame) : camera.ViewInto(Frame);

    /// <summary>
    /// What is on the screen at the end of this frame. It stays where it was painted: should the paper be lost, nothing is on it any more.
    /// </summary>
    public async Task<Texture> PhotographScreenAsync()
    {
        wantsPhotograph = true;
        await Loop.FrameEnd();
        var taken = photograph;
        (wantsPhotograph, photograph) = (false, null);
        return taken ?? Photograph((int)MathF.Round(Frame.Width));
    }

    /// <summary>Paints the world as it stands onto a picture of its own, as wide as asked for. It outlives the paper.</summary>
    public Texture Photograph(int width = (int)Screen.Width)
    {
        Settle();
        var height = (int)MathF.Round(width * Height / Screen.Width);
        // With paper, pictures of the usual size stand in for small ones, whose thin lines would fall between the pixels: each is made of four.
        var finer = Paper is not null && width < Frame.Width / 2 ? 2 : 1;
        using var surface = painter.Pictures.MakeSurface(width * finer, height * finer);
        painter.Pictures.Sight = Sight.Photograph;
        Paint(surface.Canvas, SKRect.Create(width * finer, height * finer));
        painter.Pictures.Sight = Sight.Screen;
        var picture = finer == 1 ? surface.Snapshot() : Shrink(surface, width, height);
        if (!picture.IsTextureBacked) return new(PhotographName, picture);
        using var work = Work.Begin(WorkKind.Fetching);
        // Whoever keeps it may outlive the paper.
        var copy = picture.ToRasterImage(ensurePixelData: true);
        picture.Dispose();
        return new(PhotographName, copy);
    }

    SKImage Shrink(SKSurface large, int width, int height)
    {
        using var whole = large.Snapshot();
        using var small = painter.Pictures.MakeSurface(width, height);
        small.Canvas.DrawImage(whole, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear));
        return small.Snapshot();
    }

    /// <summary>Paints what one camera sees into its texture.</summary>
    internal void Render(Camera camera)
    {
        if (camera.TargetTexture is not { } target)
            throw new InvalidOperationException($"The camera \"{camera.Owner.Path}\" has no texture to paint into.");
        Settle();
        var size = target.Size;
        using var surface = painter.Pictures.MakeSurface((int)size.X, (int)size.Y);
        surface.Canvas.Clear(SKColors.Transparent);
        Paint(surface.Canvas, camera, SKRect.Create(size.X, size.Y), last: false);
        target.Take(surface.Snapshot());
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

    /// <summary>How many drawables lie behind a curtain. They stand in the order of drawing.</summary>
    int CountHidden()
    {
        curtains.RemoveAll(static curtain => !curtain.IsAlive);
        var hidden = 0;
        foreach (var curtain in curtains)
            if (curtain.ActiveInTree && curtain.InParents<Canvas>() is { } canvas) hidden = Math.Max(hidden, drawables.IndexOf(canvas.Bearer));
        return hidden;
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
            painter.Pictures.Sight = isHidden ? Sight.Hidden : sight;
            painter.Begin(isHidden ? nowhere! : canvas, onScreen ? screen : view);
            painter.MoveTo(drawable.Owner.WorldMatrix);
            drawable.Draw(painter);
        }
        painter.Pictures.Sight = sight;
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
