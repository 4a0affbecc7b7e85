/*
 * Draws cards in two passes, because the picture's height is known only when all cards have been
 * measured. Add measures each row by calling Draw without a canvas, notes where the row begins and
 * keeps an action that will draw it. SavePng then makes a surface of the full height and runs
 * those actions in order. Since both passes go through the same Draw, a change to the layout there
 * changes the measured height along with the picture. Call Add for each group first, then SavePng,
 * then Dispose.
 */
namespace Corvel.Gallery;

using SkiaSharp;
using Svg.Skia;

/// <summary>Lays cards out in rows, each row as high as its longest card, and draws them on night paper.</summary>
sealed class BestiarySheet : IDisposable
{
    const float Width = 3300;
    const float Gap = 26;
    const float Inset = 26;
    const float PictureHeight = 250;
    const float TextSize = 23;
    const float LineHeight = 30;

    static readonly string s_assets = Path.Combine(AppContext.BaseDirectory, "assets");
    static readonly SKColor s_night = SKColor.Parse("#0b1826");
    static readonly SKColor s_card = SKColor.Parse("#10273a");
    static readonly SKColor s_cream = SKColor.Parse("#fff3cf");
    static readonly SKColor s_quiet = SKColor.Parse("#a9ccd2");
    static readonly SKColor s_lamp = SKColor.Parse("#ffd58a");

    /// <summary>
    /// The name is also part of the badge's file name, so renaming a craft here means renaming its
    /// picture. A faction without an entry makes drawing and measuring throw.
    /// </summary>
    static readonly Dictionary<FactionColor, (string Name, SKColor Colour)> s_crafts = new()
    {
        [FactionColor.R] = ("Ember", SKColor.Parse("#ff7a58")),
        [FactionColor.G] = ("Bramble", SKColor.Parse("#a9e65c")),
        [FactionColor.B] = ("Tide", SKColor.Parse("#7fdcff")),
        [FactionColor.L] = ("Dawn", SKColor.Parse("#ffcf5a")),
        [FactionColor.D] = ("Dusk", SKColor.Parse("#d79bff")),
    };

    readonly AddressBook book = new(new AssetFolder(s_assets));
    readonly SKTypeface titleFace = FindFace("OpenSans-ExtraBold");
    readonly SKTypeface textFace = FindFace("OpenSans-Bold");
    /// <summary>
    /// Each action draws as if its part began at 0; SavePng moves the canvas down to Top
    /// beforehand.
    /// </summary>
    readonly List<(float Top, Action<SKCanvas> Draw)> parts = [];
    /// <summary>
    /// The lower edge of what has been added so far, and so the top of the next part.
    /// </summary>
    float height = Gap;

    public void Add(string title, IReadOnlyList<BestiaryCard> cards, int columns)
    {
        parts.Add((height, canvas => Write(canvas, title, titleFace, 64, s_lamp, Gap * 2, 64)));
        height += 96;
        // Leaves a gap before each card and one after the last. Five columns give 3274 / 5 - 26 =
        // 628.8, and five times 654.8 plus 26 is 3300 again.
        var width = ((Width - Gap) / columns) - Gap;
        foreach (var row in cards.Chunk(columns))
        {
            // A null canvas only measures. The longest card sets the height for its whole row.
            var rowHeight = row.Max(card => Draw(null, card, width));
            // The current height is copied into the entry now, while the action runs only in
            // SavePng, when the field has long moved on.
            parts.Add((height, canvas =>
            {
                foreach (var card in row)
                {
                    // The shifts add up from card to card: a gap, then the card's width. SavePng
                    // undoes them after the row.
                    canvas.Translate(Gap, 0);
                    using var paint = new SKPaint { Color = s_card, IsAntialias = true };
                    canvas.DrawRoundRect(0, 0, width, rowHeight, 22, 22, paint);
                    paint.Color = s_crafts[card.Craft].Colour;
                    canvas.DrawRoundRect(0, 0, width, 8, 4, 4, paint);
                    Draw(canvas, card, width);
                    canvas.Translate(width, 0);
                }
            }));
            height += rowHeight + Gap;
        }
        height += Gap;
    }

    public void SavePng(string path)
    {
        // From here the height is fixed; parts added later would need another call.
        using var surface = SKSurface.Create(new SKImageInfo((int)Width, (int)height));
        surface.Canvas.Clear(s_night);
        foreach (var (top, draw) in parts)
        {
            // Without Save and Restore the shifts of one part would carry over into the next.
            surface.Canvas.Save();
            surface.Canvas.Translate(0, top);
            draw(surface.Canvas);
            surface.Canvas.Restore();
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    /// <summary>
    /// The kept actions write with these faces, so nothing can be drawn after this.
    /// </summary>
    public void Dispose()
    {
        titleFace.Dispose();
        textFace.Dispose();
    }

    /// <summary>Draws a card, or only measures it, and returns its height.</summary>
    float Draw(SKCanvas? canvas, BestiaryCard card, float width)
    {
        // The address decides the layout. Pictures that begin with "UI_" stand at the left with
        // the text beside them; others span the card with the text below.
        var isHero = card.Picture.StartsWith("UI_", StringComparison.Ordinal);
        var pictureWidth = isHero ? 220 : width - (2 * Inset);
        // Resolve runs while measuring too, so a missing picture already throws in Add.
        DrawPicture(canvas, Resolve(card.Picture), SKRect.Create(Inset, Inset, pictureWidth, PictureHeight));

        // Here y is the baseline of the name: 72 for a hero, with text from 266 on, and 26 + 250 +
        // 46 = 322 for a foe.
        var (left, y) = isHero ? (Inset + pictureWidth + 20, Inset + 46) : (Inset, Inset + PictureHeight + 46);
        var badge = isHero ? SKRect.Create(Inset - 8, Inset - 8, 52, 52) : SKRect.Create(width - Inset - 44, y - 38, 44, 44);
        DrawPicture(canvas, $"interface/Badge-{s_crafts[card.Craft].Name}", badge);
        WriteFitting(canvas, card.Name, titleFace, 42, s_cream, left, y, width - Inset - left);
        // The baseline moves inside the argument, which is evaluated without a canvas as well;
        // measuring relies on that.
        WriteFitting(canvas, card.Kind, textFace, TextSize, s_quiet, left, y += 34, width - Inset - left);
        var x = left;
        foreach (var (icon, number) in card.Numbers)
        {
            // A hero's numbers each take a line of their own. A foe's share one, so y moves only
            // for the first, while x is still at the left.
            if (isHero || x == left) y += isHero ? 46 : 48;
            DrawPicture(canvas, icon, SKRect.Create(x, y - 28, 34, 34));
            Write(canvas, number, titleFace, 30, s_cream, x + 42, y);
            // 42 for the icon and its distance to the number, and 20 before the next icon.
            if (!isHero) x += 62 + Measure(number, titleFace, 30);
        }

        // The text beside a hero may end above the picture's lower edge. With three numbers it
        // ends at 72 + 34 + 138 = 244, so the abilities start from 276 instead.
        y = Math.Max(y, isHero ? Inset + PictureHeight : 0) + 14;
        foreach (var (title, text) in card.Abilities)
            y = WriteParagraph(canvas, title, text, width - (2 * Inset), y + 10);
        return y + Inset;
    }

    /// <summary>The title runs on into the text.</summary>
    float WriteParagraph(SKCanvas? canvas, string title, string text, float width, float y)
    {
        y += LineHeight;
        Write(canvas, title, titleFace, TextSize + 2, s_lamp, Inset, y);
        var x = Measure(title, titleFace, TextSize + 2) + 10;
        // x counts from the inset, not from the card's edge. A word that would cross the width
        // begins a new line, and one wider than a whole line is still written unbroken. The
        // returned y is the last baseline, from which the next paragraph goes on.
        foreach (var word in text.Split(' '))
        {
            var wordWidth = Measure(word, textFace, TextSize);
            if (x + wordWidth > width) (x, y) = (0, y + LineHeight);
            Write(canvas, word, textFace, TextSize, s_cream, Inset + x, y);
            x += wordWidth + (TextSize * 0.28f);
        }
        return y;
    }

    /// <summary>
    /// Gives the file relative to the assets and without its ending, which DrawPicture adds. Icons
    /// and badges are passed to it as such paths directly.
    /// </summary>
    string Resolve(string address) =>
        book.TryResolve(address, out var file, out _) ? file : throw new FileNotFoundException($"Nothing lies at \"{address}\".");

    /// <summary>As large as the area allows, feet on its lower edge.</summary>
    static void DrawPicture(SKCanvas? canvas, string file, SKRect area)
    {
        if (canvas is null) return;
        using var svg = new SKSvg();
        var picture = svg.Load(Path.Combine(s_assets, file + ".svg"))!;
        // The smaller ratio keeps the whole picture inside the area: 440 by 250 in 220 by 250 is
        // halved, and its 125 of height rest on the lower edge.
        var scale = Math.Min(area.Width / picture.CullRect.Width, area.Height / picture.CullRect.Height);
        canvas.Save();
        canvas.Translate(area.MidX - (picture.CullRect.Width * scale / 2), area.Bottom - (picture.CullRect.Height * scale));
        canvas.Scale(scale);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }

    static void Write(SKCanvas? canvas, string text, SKTypeface face, float size, SKColor colour, float x, float y)
    {
        if (canvas is null) return;
        using var font = new SKFont(face, size);
        using var paint = new SKPaint { Color = colour, IsAntialias = true };
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, paint);
    }

    /// <summary>Smaller where the text would leave its card.</summary>
    static void WriteFitting(SKCanvas? canvas, string text, SKTypeface face, float size, SKColor colour, float x, float y, float width) =>
        Write(canvas, text, face, size * Math.Min(1, width / Measure(text, face, size)), colour, x, y);

    /// <summary>
    /// Needs no canvas, so lines break at the same words in both passes.
    /// </summary>
    static float Measure(string text, SKTypeface face, float size)
    {
        using var font = new SKFont(face, size);
        return font.MeasureText(text);
    }

    static SKTypeface FindFace(string name) => SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", name + ".ttf"));
}
