namespace ArtKit.Things;

/// <summary>The field that the gems lie on: the darkest thing on the screen, so that glass is the brightest.</summary>
static class GemBoard
{
    const int Width = 1240, Height = 750, Cell = 150, Left = 95;

    public static void Write(Album album)
    {
        album.Add("gems/Board", Width, Height + 30, Board);
        album.Add("gems/Lamp", Cell, 130, Lamp);
        album.Add("gems/Cell", Cell, Cell, s => Setting(s, "#183b50", "#112c3e"));
        album.Add("gems/Cell-Top", Cell, Cell, s => Setting(s, "#1b4258", "#132f42"));
    }

    /// <summary>Night between two threads of brass, and a pin wherever four settings meet.</summary>
    static void Board(Cutout s)
    {
        s.Raw($"<rect id=\"night\" y=\"8\" width=\"{Width}\" height=\"{Height + 14}\" fill=\"{s.Fade("dark", "#0e2233", "#0a1724", upright: true)}\"/>");
        foreach (var y in new[] { 0, Height + 13 })
            s.Raw($"<rect y=\"{y}\" width=\"{Width}\" height=\"17\" fill=\"{Palette.Ink}\"/><rect y=\"{y + 6}\" width=\"{Width}\" height=\"6\" fill=\"{Palette.Brass}\"/>");
        s.Group("lamps", () =>
        {
            for (var column = 0; column < 7; column++)
            {
                var glass = Glass(Left + (column + .5) * Cell, 9);
                s.Raw($"<path d=\"{glass}\" fill=\"{Palette.Night0}\" stroke=\"{Palette.Ink}\" stroke-width=\"14\"/><path d=\"{glass}\" fill=\"{Palette.Night0}\" stroke=\"{Palette.BrassDeep}\" stroke-width=\"5\"/>");
            }
        });
        s.Group("pins", () =>
        {
            for (var row = 1; row < 5; row++)
                for (var column = 1; column < 7; column++)
                    s.Raw($"<path d=\"{Oval(Left + column * Cell, 15 + row * Cell, 5)}\" fill=\"#a9641d\" fill-opacity=\".75\"/>");
        });
    }

    /// <summary>A lamp that burns over its column: it lies over the dark one in the edge.</summary>
    static void Lamp(Cutout s)
    {
        s.Light("glow", 75, 66, 75, 64, Palette.Lamp, .85);
        s.Raw($"<path id=\"glass\" d=\"{Glass(75, 59)}\" fill=\"{s.Fade("flame", Palette.LampHot, Palette.Lamp, upright: true)}\" stroke=\"{Palette.Brass}\" stroke-width=\"5\"/>");
    }

    /// <summary>It hangs down from the thread of brass.</summary>
    static string Glass(double x, double y) => Poly([(x - 40, y), (x + 40, y), (x + 28, y + 17), (x - 28, y + 17)]);

    /// <summary>A hollow in the wood: the lamp shines on its far edge.</summary>
    static void Setting(Cutout s, string upper, string lower)
    {
        s.Raw($"<path id=\"hollow\" d=\"{Card(4, 4, 142, 142, 26)}\" fill=\"{s.Fade("depth", upper, lower, upright: true)}\"/>");
        s.Raw($"<path id=\"shade\" d=\"{Card(4, 4, 142, 142, 26)} {Card(7, 10, 142, 142, 26, hole: true)}\" fill=\"{Palette.Ink}\" fill-opacity=\".28\" fill-rule=\"evenodd\" clip-path=\"url(#edge)\"/>");
        s.Def($"<clipPath id=\"edge\"><path d=\"{Card(4, 4, 142, 142, 26)}\"/></clipPath>");
    }
}
