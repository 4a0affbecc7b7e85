namespace ArtKit.Places;

/// <summary>
/// Night on the moor that has not been walked through: one sea of clouds without end, cut into cards. It repeats after three columns and four rows,
/// and each card goes on where its neighbours stop.
/// </summary>
static class MoorFog
{
    const int Columns = 3, Rows = 4, RowHeight = MoorTiles.Height * 3 / 4;
    const int Width = Columns * MoorTiles.Width, BankHeight = 120, Banks = Rows * RowHeight / BankHeight;

    /// <summary>The game draws the cards so much larger than their place that no gap shows between them.</summary>
    const double Overlap = 1.03;

    /// <summary>Where one puff of a bank meets the next, and whether something curls in the one that begins here.</summary>
    sealed record Joint(double X, double Rise, bool Curls);

    static readonly Joint[][] Sea = Gather(new(5));

    public static void Write(Album album)
    {
        for (int row = 0; row < Rows; row++)
        {
            for (int column = 0; column < Columns; column++)
            {
                var (x, y) = (column * MoorTiles.Width + row % 2 * MoorTiles.Width / 2, row * RowHeight);
                album.Add("tiles/" + Name(column, row), MoorTiles.Width, MoorTiles.Height, s => Card(s, x, y));
            }
        }
    }

    /// <summary>The card for a place of the land. Rows are counted towards the player, and odd ones stand half a card to the right.</summary>
    public static string Name(int column, int row) => $"Fog-{Wrap(row, Rows) * Columns + Wrap(column, Columns) + 1}";

    static int Wrap(int number, int count) => (number % count + count) % count;

    static Joint[][] Gather(Random random) =>
        [.. Enumerable.Range(0, Banks).Select(_ =>
        {
            var widths = new List<double>();
            while (widths.Sum() < Width) widths.Add(100 + random.NextDouble() * 150);
            double stretch = Width / widths.Sum(), x = random.NextDouble() * Width, swell = random.NextDouble() * Math.Tau;
            return widths.Select(width => new Joint((x += width * stretch) - width * stretch, random.NextDouble() * 26 + 34 * Math.Sin(swell + x * Math.Tau / Width), random.Next(3) == 0)).ToArray();
        })];

    static void Card(Cutout s, double left, double top)
    {
        s.Def($"<clipPath id=\"card\"><path d=\"{MoorTiles.Joint}\"/></clipPath>");
        double dx = MoorTiles.Width / 2 * (1 - 1 / Overlap), dy = MoorTiles.Height / 2 * (1 - 1 / Overlap);
        s.Raw($"<g clip-path=\"url(#card)\"><g transform=\"translate({N(dx)} {N(dy)}) scale({1 / Overlap:0.#####})\">");
        // The first ones cover what lies above the card.
        for (int bank = (int)(top / BankHeight) - 2; bank * BankHeight < top + MoorTiles.Height + 130; bank++) Bank(s, bank, left, top);
        s.Raw("</g></g>");
    }

    static void Bank(Cutout s, int number, double left, double top)
    {
        const int margin = 30;
        int kind = Wrap(number, Banks), i = 0;
        double foot = number * BankHeight - top;
        while (At(i).X > -margin) i--;
        while (At(i + 1).X < -margin) i++;
        var from = At(i);
        string crest = $"M{N(from.X)},{N(foot - from.Rise)}", curls = "";
        for (var (here, next) = (from, At(++i)); here.X < MoorTiles.Width + margin; (here, next) = (next, At(++i)))
        {
            double width = next.X - here.X;
            crest += $" A{N(width * .53)},{N(width * .4)} 0 0 1 {N(next.X)},{N(foot - next.Rise)}";
            if (here.Curls && width > 110)
                curls += $"M{N(here.X + width * .34)},{N(foot - here.Rise - 2)} q{N(width * .2)},-20 {N(width * .3)},4 q4,18 -16,17 ";
        }
        string body = $"{crest} V{N(foot + 220)} H{N(from.X)}Z";
        s.Raw($"<path d=\"{body}\" fill=\"{Palette.Ink}\" fill-opacity=\".22\" transform=\"translate(5 -8)\"/>" + Area(body, "#365b71") + $"<path d=\"{body}\" fill=\"#2b4d64\" transform=\"translate(9 20)\"/>" + Line(crest, "#8fb8c4", 4.5, .5) + (curls == "" ? "" : Line(curls, "#8fb8c4", 5.5, .4)));

        Joint At(int number)
        {
            var joints = Sea[kind];
            int first = Wrap(number, joints.Length);
            return joints[first] with { X = joints[first].X + (number - first) / joints.Length * Width - left };
        }
    }
}
