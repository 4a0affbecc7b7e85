namespace Corvel.DevTools;

using System.Numerics;
using System.Text.RegularExpressions;

/// <summary>
/// Draws over the game what its builders want to know: what lies under the mouse, which texts and pictures nobody has made yet,
/// and how long frames take.
/// </summary>
public sealed partial class ScreenMarks : Component, IDeveloperView
{
    /// <summary>The smallest ones under the mouse; the rest is ground.</summary>
    const int MostNames = 6;

    static readonly Color NearColor = new(1, .9f, .2f), AroundColor = new(.3f, .9f, 1, .6f), GapColor = new(1, .2f, .9f);

    readonly FpsStatistics _frames = new();
    readonly List<SceneObject> _frameObjects = [];

    [Setting] SceneObject _frameTemplate = null!;
    [Setting] SceneObject _words = null!;
    [Setting] Text _wordsText = null!;

    int _used;

    public bool ShowsNames { get; set; }

    public bool ShowsGaps { get; set; }

    public bool ShowsFrameTimes { get; set; }

    protected override void OnStart() => _frameTemplate.SetActive(false);

    /// <summary>Everything has found its place for this frame.</summary>
    protected override void OnBeforeDraw()
    {
        _frames.Count();
        _used = 0;
        var lines = new List<string>();
        if (ShowsFrameTimes) lines.Add(_frames.Text);
        if (ShowsGaps) MarkGaps(lines);
        if (ShowsNames) MarkNames(lines);
        for (var i = _used; i < _frameObjects.Count; i++) _frameObjects[i].SetActive(false);
        _words.SetActive(lines.Count > 0);
        _wordsText.Value = string.Join('\n', lines);
    }

    void MarkNames(List<string> lines)
    {
        var found = FindGraphics<Graphic>().Where(graphic => graphic.Rectangle.Covers(Input.MousePosition))
            .OrderBy(graphic => graphic.Rectangle.Width * graphic.Rectangle.Height).Take(MostNames).ToList();
        foreach (var graphic in found)
        {
            lines.Add($"{graphic.Owner.Path} ({graphic.GetType().Name}, {graphic.Rectangle.Width:0} x {graphic.Rectangle.Height:0})");
            Mark(graphic, graphic == found[0] ? NearColor : AroundColor);
        }
    }

    /// <summary>A text that nobody has written shows its key, and one that waits for a value its braces.</summary>
    void MarkGaps(List<string> lines)
    {
        foreach (var text in FindGraphics<Text>().Where(text => Gap().IsMatch(text.Value)))
        {
            lines.Add($"\"{text.Value}\" at {text.Owner.Path}");
            Mark(text, GapColor);
        }
        foreach (var picture in FindGraphics<Image>())
        {
            if (picture.Get<ImageBinding>()?.PicturePath is not { } path || !IsPlaceholder(path)) continue;
            lines.Add($"{path} at {picture.Owner.Path}");
            Mark(picture, GapColor);
        }
    }

    static IEnumerable<T> FindGraphics<T>() where T : Graphic => World.FindAll<T>().Where(graphic =>
        graphic.Enabled && graphic.Owner.Get<Rectangle>() is not null && graphic.Owner.InParents<IDeveloperView>() is null && graphic.Owner.InParents<Canvas>() is { Enabled: true });

    static bool IsPlaceholder(string path) =>
        Engine.Assets.Locators.OfType<AddressBook>().Any(book => book.TryResolve(path, out _, out var isPlaceholder) && isPlaceholder);

    void Mark(Graphic graphic, Color color)
    {
        if (_used == _frameObjects.Count) _frameObjects.Add(_frameTemplate.Copy(_frameTemplate.Parent));
        var frame = _frameObjects[_used++];
        frame.SetActive(true);
        Span<Vector3> corners = stackalloc Vector3[4];
        graphic.Rectangle.GetWorldCorners(corners);
        var (canvas, ground) = (graphic.Owner.InParents<Canvas>()!, frame.Parent!.Get<Rectangle>()!);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
        {
            var place = ground.FromScreen(canvas.ToScreen(corner));
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }
        var rectangle = frame.Get<Rectangle>()!;
        (rectangle.AnchoredPosition, rectangle.Size) = ((low + high) / 2 - ground.Rect.Center, high - low);
        foreach (var edge in frame.AllInChildren<Image>()) edge.Color = color;
    }

    [GeneratedRegex(@"^[A-Z]\w*(\.\w+)+$|\{\d")]
    private static partial Regex Gap();
}
