namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// What one stage has painted and draws again; the only place where a window's drawings become pixels. All pictures share one
/// budget. When it is spent, sizes go first whose picture is drawn in another one by now, then what has not been drawn for the
/// longest time; what is on the screen stays.
/// </summary>
sealed class PaintedPictures : IDisposable
{
    internal const long Budget = 36 << 20;

    /// <summary>What was drawn within so many frames is on the screen; some things blink.</summary>
    const int OnScreen = 60;

    /// <summary>The budget is looked at once in so many frames.</summary>
    const int Pause = 15;

    /// <summary>In milliseconds: what takes longer is painted on other threads, and sooner so where somebody waits for many at once.</summary>
    const float Long = 2, LongForMany = .1f;

    /// <summary>So much is handed to the paper in one frame: that takes time as well.</summary>
    const long LargestDelivery = 8 << 20;

    /// <summary>So many frames a size must be asked for before it takes the place of another: what grows only passes through most.</summary>
    const int Steady = 10;

    /// <summary>Other sizes are looked for so many steps up and down.</summary>
    const int Farthest = 16;

    sealed class Painted(object owner, int step, SKImage image)
    {
        public object Owner => owner;
        public int Step => step;
        public SKImage Image => image;
        public long Bytes { get; } = 4L * image.Width * image.Height;
        public long LastDrawn { get; set; }

        /// <summary>The same picture was drawn later in another size.</summary>
        public bool IsOutgrown { get; set; }
    }

    /// <summary>Tells whether all pictures were there that it has seen.</summary>
    public readonly ref struct Glance
    {
        readonly PaintedPictures pictures;
        readonly Sight before;
        readonly int gaps, missing;

        internal Glance(PaintedPictures pictures, Sight sight)
        {
            (this.pictures, before, gaps, missing) = (pictures, pictures.Sight, pictures.gaps, pictures.missing);
            pictures.Sight = sight;
        }

        /// <summary>Each in the right size.</summary>
        public bool IsWhole => pictures.gaps == gaps;

        /// <summary>Each in some size.</summary>
        public bool HasAll => pictures.missing == missing;

        public void Dispose() => pictures.Sight = before;
    }

    readonly Dictionary<(object Owner, int Step), Painted> pictures = [];

    /// <summary>They keep shaders over pictures, and when each was drawn last.</summary>
    readonly Dictionary<Material, long> materials = [];

    /// <summary>Sizes for which others stand in: since when they have been asked for, and when last.</summary>
    readonly Dictionary<(Sprite Sprite, int Step), (long Since, long Last)> standIns = [];

    readonly PaintShop shop = new();
    readonly SKImage blank = SKImage.FromPixelCopy(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Premul), new byte[4]);
    readonly List<Painted> unseen = [];
    readonly Dictionary<object, long> lastSeen = [];
    long frame, bytes;

    /// <summary>How many pictures another size stood in for, or none, ever; and for how many of them nothing did.</summary>
    int gaps, missing;

    /// <summary>Keeps the pictures where it draws them from the quickest.</summary>
    public IPaper? Paper
    {
        get;
        set
        {
            Clear();
            field = value;
        }
    }

    /// <summary>How what is asked for will be seen.</summary>
    public Sight Sight { get; private set; }

    /// <summary>Until the glance ends, things are seen like this.</summary>
    public Glance Look(Sight sight) => new(this, sight);

    /// <summary>
    /// The sprite's picture with at least <paramref name="scale"/> pixels to a unit, or as many as are sensible. Large ones are
    /// painted on other threads: until then the nearest size stands in, or nothing where nobody looks.
    /// </summary>
    /// <param name="isSeen">It is not too transparent for that.</param>
    public SKImage Get(Sprite sprite, float scale, bool isSeen = true)
    {
        if (sprite.Pixels is { } pixels) return pixels.Image;
        var step = sprite.StepFor(scale);
        if (Find(sprite, step) is { } painted) return painted;
        var isAwaited = !isSeen || Sight >= Sight.Hidden;
        if (Paper is null || sprite.Effort(step) < (isAwaited ? LongForMany : Long)) return Keep(sprite, step, sprite.Paint(step));
        var other = FindNearest(sprite, step);
        if (other is null && !isAwaited) return Keep(sprite, step, shop.PaintNow(sprite, step));
        gaps++;
        if (other is null) missing++;
        if (isAwaited || Sight == Sight.Screen && IsSteady(sprite, step)) shop.Ask(sprite, step, frame);
        return other ?? blank;
    }

    /// <summary>A larger one before a smaller one.</summary>
    SKImage? FindNearest(Sprite sprite, int step)
    {
        for (var away = 1; away <= Farthest; away++)
            if ((Find(sprite, step + away) ?? Find(sprite, step - away)) is { } other) return other;
        return null;
    }

    bool IsSteady(Sprite sprite, int step)
    {
        var since = standIns.TryGetValue((sprite, step), out var known) && known.Last >= frame - 1 ? known.Since : frame;
        standIns[(sprite, step)] = (since, frame);
        return frame - since >= Steady;
    }

    /// <summary>What was kept for somebody, unless it had to go.</summary>
    public SKImage? Find(object owner, int step = 0)
    {
        if (!pictures.TryGetValue((owner, step), out var painted)) return null;
        painted.LastDrawn = frame;
        return painted.Image;
    }

    /// <summary>Takes a picture over, and gives back the one to draw.</summary>
    public SKImage Keep(object owner, int step, SKImage image)
    {
        Forget(owner, step);
        var painted = new Painted(owner, step, Paper?.Keep(image) ?? image) { LastDrawn = frame };
        pictures[(owner, step)] = painted;
        bytes += painted.Bytes;
        return painted.Image;
    }

    public void Forget(object owner, int step = 0)
    {
        if (pictures.TryGetValue((owner, step), out var painted)) Drop(painted);
    }

    /// <summary>A surface whose pictures can be kept here.</summary>
    public SKSurface MakeSurface(int width, int height, bool isOpaque = false) =>
        Paper?.MakeSurface(width, height, isOpaque) ?? SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul));

    /// <summary>A shader holds the picture that it colours.</summary>
    public void Remember(Material material) => materials[material] = frame;

    /// <summary>Takes what the painters have finished, and keeps to the budget. Only between two frames: nobody holds a picture then.</summary>
    public void Tidy()
    {
        frame++;
        var before = bytes;
        while (bytes < before + LargestDelivery && shop.Take() is { } done) Keep(done.Sprite, done.Step, done.Image);
        if (frame % Pause != 0) return;
        foreach (var (size, asked) in standIns)
            if (asked.Last < frame - 1) standIns.Remove(size);
        foreach (var (material, drawn) in materials)
        {
            if (drawn > frame - OnScreen) continue;
            material.Forget();
            materials.Remove(material);
        }
        if (bytes <= Budget) return;
        foreach (var painted in pictures.Values)
            if (!lastSeen.TryGetValue(painted.Owner, out var seen) || seen < painted.LastDrawn)
                lastSeen[painted.Owner] = painted.LastDrawn;
        foreach (var painted in pictures.Values)
        {
            if (painted.LastDrawn > frame - OnScreen) continue;
            painted.IsOutgrown = painted.LastDrawn < lastSeen[painted.Owner];
            unseen.Add(painted);
        }
        unseen.Sort(static (a, b) => a.IsOutgrown == b.IsOutgrown ? a.LastDrawn.CompareTo(b.LastDrawn) : a.IsOutgrown ? -1 : 1);
        for (var i = 0; i < unseen.Count && bytes > Budget; i++) Drop(unseen[i]);
        unseen.Clear();
        lastSeen.Clear();
    }

    void Drop(Painted painted)
    {
        pictures.Remove((painted.Owner, painted.Step));
        bytes -= painted.Bytes;
        foreach (var material in materials.Keys) material.Forget(painted.Image);
        painted.Image.Dispose();
    }

    void Clear()
    {
        foreach (var material in materials.Keys) material.Forget();
        materials.Clear();
        foreach (var painted in pictures.Values.ToList()) Drop(painted);
    }

    public void Dispose()
    {
        Clear();
        blank.Dispose();
    }
}

/// <summary>
/// On the screen, where gaps would be seen; in a photograph, for which no size is painted; hidden, where whatever is missing may still
/// come; or ahead: also what lies beyond the edge, or is switched off but will be seen next.
/// </summary>
enum Sight { Screen, Photograph, Hidden, Ahead }
