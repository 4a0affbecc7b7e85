namespace Corvel.Engine.Tests;

using SkiaSharp;

/// <summary>In a window a page comes with all its pictures, and no frame waits for a painter.</summary>
public sealed class WaitingPagesTests : IDisposable
{
    const float Frame = .02f;

    static readonly Color Red = new(1, 0, 0);

    readonly World world = new();
    readonly MemoryPaper paper = new();
    readonly SceneObject canvas = SceneObject.Create("Canvas").Add<Canvas>().Owner;

    public WaitingPagesTests()
    {
        Stage.Current.Resize(MemoryPaper.Width, MemoryPaper.Height);
        Stage.Current.Paper = paper;
    }

    public void Dispose()
    {
        Work.Listener = null;
        world.Dispose();
    }

    sealed class MemoryPaper : IPaper
    {
        public const int Width = 540, Height = 960;

        readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Width, Height));

        /// <summary>The widths of all pictures that were handed over.</summary>
        public List<int> Kept { get; } = [];

        public float Density => 1;

        public bool IsTorn { get; set; }

        /// <summary>Milliseconds for each picture.</summary>
        public int Takes { get; set; }

        public Color Middle
        {
            get
            {
                using var pixels = surface.PeekPixels();
                return pixels.GetPixelColor(Width / 2, Height / 2) is var color ? new(color.Red / 255f, color.Green / 255f, color.Blue / 255f) : default;
            }
        }

        public SKSurface Begin() => IsTorn ? throw new PaperLostException("The device is gone.") : surface;

        public void Present() => Thread.Sleep(Takes);

        public SKSurface MakeSurface(int width, int height, bool isOpaque) => SKSurface.Create(new SKImageInfo(width, height));

        public SKImage Keep(SKImage picture)
        {
            Kept.Add(picture.Width);
            return picture;
        }

        public void Dispose() => surface.Dispose();
    }

    /// <summary>So many shapes that it cannot be painted within a frame.</summary>
    static Sprite LargePicture()
    {
        using var recorder = new SKPictureRecorder();
        var drawing = recorder.BeginRecording(SKRect.Create(1000, 1000));
        using var paint = new SKPaint { Color = SKColors.Red };
        for (var i = 0; i < 200; i++) drawing.DrawRect(0, 0, 1000, 1000, paint);
        using var shapes = recorder.EndRecording();
        return new("Large", shapes, new(1000));
    }

    View Page(string name, Sprite? picture = null)
    {
        var page = SceneObject.Create(name, canvas).Add<View>();
        page.Owner.Add<Button>();
        var image = SceneObject.Create("Picture", page.Owner).Add<Image>();
        (image.Sprite, image.Rectangle.Size, image.Color) = (picture, new(1000), picture is null ? Color.Black : Color.White);
        return page;
    }

    /// <summary>Time stands still, so that a slow painter changes nothing.</summary>
    static void Await(Func<bool> moment) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Step(0);
        return moment();
    }, TimeSpan.FromMinutes(1)));

    /// <summary>Until what comes and goes has done so.</summary>
    static void LookOn()
    {
        for (var time = 0f; time < .5f; time += Frame) Loop.Step(Frame);
    }

    [Fact]
    public void ThePageBeforeStaysUntilTheNextHasItsPicturesAndNeitherTakesTouches()
    {
        var (before, next) = (Page("Before"), Page("Next", LargePicture()));
        before.Show(instant: true);
        next.Show();
        before.Hide();
        Loop.Step(Frame);
        Assert.Equal((true, 1f, Color.Black), (next.IsWaiting, before.Progress, paper.Middle));
        Assert.False(before.Get<Button>()!.CanAnswer || next.Get<Button>()!.CanAnswer);

        Await(() => !next.IsWaiting);
        LookOn();
        Assert.Equal((true, true, Red), (next.IsVisible, before.IsHidden, paper.Middle));
        Assert.True(next.Get<Button>()!.CanAnswer);
    }

    [Fact]
    public void WhatStandsBesideTheGameIsPaintedForEverySizeOfTheWindow()
    {
        Stage.Current.Surround = LargePicture();
        Stage.Current.Resize(900, MemoryPaper.Height);
        // It has just been seen in one size when the next comes, as where the player pulls at an edge.
        Await(() => paper.Kept.Count == 1);
        foreach (var width in new[] { 1100, 1700, 1700 })
        {
            // The last time it is the same size again, and what was painted has had to go meanwhile.
            if (width == paper.Kept.LastOrDefault()) Stage.Current.Paper = paper;
            Stage.Current.Resize(width, MemoryPaper.Height);
            var before = paper.Kept.Count;
            Await(() => paper.Kept.Count == before + 2);
            Assert.Equal(width, paper.Kept[^1]);
        }
    }

    [Fact]
    public void WherePicturesTakeLongPagesChangeAtOnce()
    {
        paper.Takes = 45;
        var (before, next) = (Page("Before"), Page("Next", LargePicture()));
        before.Show(instant: true);
        for (var frame = 0; frame < 2; frame++) Loop.Step(0);
        next.Show();
        before.Hide();
        Await(() => !next.IsWaiting);
        Assert.Equal(Color.Black, paper.Middle);
        Loop.Step(0);
        Assert.Equal((true, true, Red), (next.IsVisible, before.IsHidden, paper.Middle));
    }

    [Fact]
    public void BehindACurtainNothingIsPaintedButWhatIsMissingComes()
    {
        var page = Page("Page", LargePicture());
        var front = SceneObject.Create("Front").Add<Canvas>();
        front.SortingOrder = 1;
        var curtain = SceneObject.Create("Curtain", front.Owner);
        page.Show(instant: true);
        Stage.Current.CloseCurtain(curtain);
        var heard = new PaintingHeard();
        Work.Listener = heard;
        var whole = Stage.Current.WhenWholeAsync();
        Await(() => whole.IsCompleted);
        Assert.Equal((1, false, false), (paper.Kept.Count, heard.Any, paper.Middle == Red));
        page.Hide();
        Loop.Step(Frame);
        Assert.True(page.IsHidden, "Nobody sees it fade.");
        page.Show(instant: true);

        Stage.Current.OpenCurtain(curtain);
        Loop.Step(Frame);
        Assert.Equal(Red, paper.Middle);
    }

    [Fact]
    public async Task TheScreenIsPhotographedAsItIsSeen()
    {
        Page("Page").Show(instant: true);
        var photograph = Stage.Current.PhotographScreenAsync();
        Loop.Step(Frame);
        using var taken = await photograph;
        Assert.Equal((new(MemoryPaper.Width, MemoryPaper.Height), Color.Black), (taken.Size, taken[MemoryPaper.Width / 2, MemoryPaper.Height / 2]));
    }

    sealed class Fetching : Component, IFetching
    {
        public bool IsFetching { get; set; } = true;
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, .5f)]
    public void APageWaitsForWhatItStillFetchesButNotForEver(bool arrives, float appears)
    {
        var page = Page("Page");
        var part = SceneObject.Create("Part", page.Owner).Add<Fetching>();
        page.Show();
        var time = 0f;
        for (; page.IsWaiting && time < 10; time += Frame)
        {
            if (arrives && time >= appears) part.IsFetching = false;
            Loop.Step(Frame);
        }
        Assert.Equal(appears, time, 2 * Frame);
    }

    [Fact]
    public void WhatIsStillHiddenIsReadyWhenItsPicturesAreFetchedAndPainted()
    {
        var line = Page("Line").Owner;
        line.SetActive(false);
        var part = line.Add<Fetching>();
        var ready = Stage.Current.WhenPaintedAsync(line);
        LookOn();
        Assert.False(ready.IsCompleted);

        line.InChildren<Image>(includeInactive: true)!.Sprite = LargePicture();
        part.IsFetching = false;
        Await(() => ready.IsCompleted);
        Assert.Single(paper.Kept);
    }

    [Fact]
    public void SparksFlyOnlyWhenTheirPageIsSeen()
    {
        var page = Page("Page", LargePicture());
        var sparks = SceneObject.Create("Sparks", page.Owner).Add<ParticleSystem>();
        sparks.Rate = 100;
        page.Show();
        Loop.Step(Frame);
        Assert.Equal((true, 0), (page.IsWaiting, sparks.Particles.Length));
        Await(() => !page.IsWaiting);
        LookOn();
        Assert.NotEqual(0, sparks.Particles.Length);
    }

    [Fact]
    public void FingersAreKeptOffAPageFromWhenItIsSeen()
    {
        var page = Page("Page");
        page.Owner.Add<Fetching>();
        Pointers.Current.NoClicksBefore = Time.UnscaledNow + .5;
        page.Show();
        while (page.IsWaiting) Loop.Step(Frame);
        Assert.Equal(.5, Pointers.Current.NoClicksBefore - page.SeenSince, Frame);
    }

    /// <summary>Hears whether somebody paints on this thread.</summary>
    sealed class PaintingHeard : IWorkListener
    {
        public bool Any { get; private set; }

        public void Begin(WorkKind kind, object? about) => Any |= kind == WorkKind.Painting;

        public void End() { }
    }

    [Fact]
    public void WhatIsHiddenNextIsThereWhenItIsSeen()
    {
        var page = Page("Film");
        var shot = SceneObject.Create("Shot", page.Owner).Add<Image>();
        (shot.Sprite, shot.Rectangle.Size) = (LargePicture(), new(1000));
        shot.Owner.SetActive(false);
        var heard = new PaintingHeard();
        Work.Listener = heard;
        page.Show();
        Await(() => paper.Kept.Count > 0);

        shot.Owner.SetActive(true);
        LookOn();
        Assert.Equal((Red, false), (paper.Middle, heard.Any));
    }

    [Fact]
    public void APictureOfManyPartsKeepsItsLookUntilTheNextIsPainted()
    {
        var page = Page("Page");
        var group = SceneObject.Create("Group", page.Owner);
        group.Add<StillGroup>();
        var part = SceneObject.Create("Part", group).Add<Image>();
        (part.Rectangle.Size, part.Color) = (new(1000), Color.Black);
        page.Show(instant: true);
        LookOn();
        var heard = new PaintingHeard();
        Work.Listener = heard;

        (part.Sprite, part.Color) = (LargePicture(), Color.White);
        Loop.Step(Frame);
        Assert.Equal(Color.Black, paper.Middle);

        Await(() => paper.Middle == Red);
        Assert.False(heard.Any);
    }

    [Fact]
    public void AGrowingPictureIsPaintedOnlyWhereItRests()
    {
        var page = Page("Page", LargePicture());
        page.Show();
        Await(() => !page.IsWaiting);
        LookOn();
        var picture = page.Owner.InChildren<Image>()!.Owner;
        for (var scale = 1f; scale < 3; scale += .2f)
        {
            picture.LocalScale = new(scale);
            Loop.Step(Frame);
            Assert.Equal(Red, paper.Middle);
        }
        Await(() => paper.Kept.Count > 1);
        Assert.Equal(2, paper.Kept.Count);
        Assert.InRange(paper.Kept[1], 1400, 1800);
    }

    [Fact]
    public void WhatShrinksOrFadesInAsThePageBeginsIsPaintedForItsEndAndBeginsWhenItIsSeen()
    {
        var page = Page("Page", LargePicture());
        var picture = page.Owner.InChildren<Image>(includeInactive: true)!.Owner;
        picture.LocalScale = new(3);
        picture.Add<CanvasGroup>().Alpha = 0;
        picture.ScaleTo(new(1), .4f);
        Tweens.Value(() => picture.Get<CanvasGroup>()!.Alpha, value => picture.Get<CanvasGroup>()!.Alpha = value, 1, .4f).Target = picture;
        page.Show();
        Loop.Step(Frame);
        Assert.Equal((true, 3f), (page.IsWaiting, picture.LocalScale.X));

        Await(() => !page.IsWaiting);
        LookOn();
        Assert.Equal((Red, 1), (paper.Middle, paper.Kept.Count));
    }

    [Fact]
    public void OnNewPaperEverythingIsPaintedAtOnce()
    {
        var page = Page("Page", LargePicture());
        page.Show(instant: true);
        var next = new MemoryPaper();
        Stage.Current.PaperLost += _ => Stage.Current.Paper = next;
        paper.IsTorn = true;
        Loop.Step(Frame);
        Loop.Step(Frame);
        Assert.Equal(Red, next.Middle);
    }

    /// <summary>Its field is set when it wakes, as everywhere.</summary>
    sealed class LateSign : Graphic
    {
        string? text;

        protected override void OnWake() => text = "1";

        protected override void FillMesh(Mesh mesh) => mesh.AddQuad(new(0, 0, text!.Length, 1), new(0, 0, 1, 1), default);
    }

    [Fact]
    public void AGraphicThatIsHiddenAndNotYetAwakeSpoilsNothing()
    {
        using var log = new LogCapture();
        var page = Page("Page");
        var hidden = SceneObject.Create("Hidden", page.Owner);
        hidden.SetActive(false);
        var red = SceneObject.Create("Red", hidden).Add<Image>();
        (red.Color, red.Rectangle.Size) = (Red, new(1000));
        SceneObject.Create("Sign", hidden).Add<LateSign>();
        page.Show();
        LookOn();
        LookOn();
        Assert.True(paper.Middle == Color.Black, $"{paper.Middle}\n{string.Join('\n', log.Lines)}");
    }

    [Fact]
    public void APageWithADamagedDrawingComesWithoutItAndHoldsUpNoOther()
    {
        var written = new MemoryStream();
        LargePicture().Write(new(written));
        // The numbers before the shapes stay.
        written.GetBuffer().AsSpan(44).Clear();
        written.Position = 0;
        var pages = new[] { Page("Damaged", new("Torn", new(written))), Page("Next", LargePicture()) };
        foreach (var page in pages) page.Show();
        Await(() => pages.All(static page => !page.IsWaiting));
        LookOn();
        Assert.All(pages, static page => Assert.True(page.Get<Button>()!.CanAnswer));
        Assert.Equal(Red, paper.Middle);
    }

    [Fact]
    public void APageWaitsForAllItsPicturesHoweverMany()
    {
        var page = Page("Page", LargePicture());
        for (var more = 0; more < 3; more++)
        {
            var next = SceneObject.Create("Next", page.Owner).Add<Image>();
            (next.Sprite, next.Rectangle.Size) = (LargePicture(), new(500));
        }
        page.Show();
        for (var frame = 0; frame < 500 && page.IsWaiting; frame++)
        {
            Loop.Step(0);
            Thread.Sleep(10);
        }
        Assert.Equal((false, 4), (page.IsWaiting, paper.Kept.Count));
    }

    [Fact]
    public void AHalfTransparentPageIsPaintedSo()
    {
        var page = Page("Page", LargePicture());
        page.Show(instant: true);
        LookOn();
        page.Get<CanvasGroup>()!.Alpha = .5f;
        Loop.Step(0);
        Assert.InRange(paper.Middle.R, .45f, .6f);
    }
}
