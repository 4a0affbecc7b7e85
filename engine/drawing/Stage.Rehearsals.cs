namespace Corvel.Engine;

using SkiaSharp;

/// <summary>What is not seen yet: its pictures are asked for, so that they are there in time.</summary>
public sealed partial class Stage
{
    readonly List<IFetching> fetching = [];
    readonly List<Drawable> below = [];
    readonly List<SceneObject> curtains = [];

    /// <summary>Nothing was missing in the latest picture, not even of what could not be seen.</summary>
    bool isWhole;

    /// <summary>Whatever comes and goes behind it need not take its time.</summary>
    internal bool IsCurtainClosed => curtains.Exists(static curtain => curtain is { IsAlive: true, ActiveInTree: true });

    /// <summary>
    /// From now on the object hides all that lies below its canvas, which stands on the screen itself. Nothing of that is painted any
    /// more, but what it lacks may still come. Whoever opens the curtain awaits <see cref="WhenWholeAsync"/> before.
    /// </summary>
    public void CloseCurtain(SceneObject curtain)
    {
        if (!curtains.Contains(curtain)) curtains.Add(curtain);
    }

    public void OpenCurtain(SceneObject curtain) => curtains.Remove(curtain);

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
    public bool LookAhead(SceneObject place) => Paper is null || PaintUnseen(place, Sight.Ahead);

    /// <summary>Asks for all pictures that a page will need, without painting it. False while something is missing.</summary>
    internal bool Rehearse(View page)
    {
        fetching.Clear();
        page.Owner.CollectInChildren(fetching, includeInactive: false);
        page.Pose(1);
        var isWhole = PaintUnseen(page.Owner, Sight.Hidden);
        page.Pose(page.Progress);
        return isWhole && !fetching.Exists(static part => part.IsFetching);
    }

    /// <summary>Goes through all that lies below an object as if it were painted, each thing as it will soon stand. False when a picture was missing.</summary>
    bool PaintUnseen(SceneObject place, Sight sight)
    {
        using var work = Work.Begin(WorkKind.Drawing, place);
        using var glance = painter.Pictures.Look(sight);
        World.Current.Tweens.Foresee(place, () =>
        {
            // Who looks ahead sees as much again on every side.
            var (size, shift) = painter.LooksAhead ? (3, SKMatrix.CreateTranslation(window.Width, window.Height)) : (1, SKMatrix.Identity);
            using var canvas = new SKNoDrawCanvas(window.Width * size, window.Height * size);
            Paint(place, canvas, shift);
        });
        return glance.IsWhole;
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

    /// <summary>How many drawables lie behind a curtain. They stand in the order of drawing.</summary>
    int CountHidden()
    {
        curtains.RemoveAll(static curtain => !curtain.IsAlive);
        var hidden = 0;
        foreach (var curtain in curtains)
            if (curtain.ActiveInTree && curtain.InParents<Canvas>() is { } canvas) hidden = Math.Max(hidden, drawables.IndexOf(canvas.Bearer));
        return hidden;
    }
}
