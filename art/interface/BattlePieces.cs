namespace ArtKit.Interface;

/// <summary>What a battle alone needs: the frames of the team, the shelf that it stands on, and the paper that numbers are cut from.</summary>
static class BattlePieces
{
    const int Width = 204, Height = 236, Corner = 20;

    public static void Write(Album album)
    {
        foreach (var craft in Craft.All)
        {
            album.Add("interface/Portrait-" + craft, Width, Height, s => Portrait(s, craft.Light, craft.Base));
            Letters(album, craft.Name, Palette.Mix(craft.Light, craft.Glint, .55), Palette.Mix(craft.Base, craft.Light, .6));
        }
        album.Add("interface/Portrait-Ready", Width, Height, s => Portrait(s, "#fff6c8", "#ffb02e"));
        album.Add("interface/Portrait-Light", 364, 396, Halo);
        album.Add("interface/Shelf", 120, 440, Shelf, slice: "20 20");
        album.Add("interface/Combo", 720, 260, Combo);
        album.Add("effects/Netherside", 1240, 420, Netherside);
        album.Add("effects/Blot", 200, 120, Blot);

        Letters(album, "Normal", "#fff3b4", "#ffcf4a");
        Letters(album, "Weak", "#eef3ee", "#a9bcc4");
        Letters(album, "Heal", "#e2ffb8", "#6fdc6a");
        Letters(album, "Help", "#e8ffc8", "#8fd84a");
        Letters(album, "Harm", "#ffd9cc", "#ff6a5c");
    }

    /// <summary>A ring round the hero: outside in the light of the craft, with a line of ink on both sides.</summary>
    static void Portrait(Cutout s, string from, string to)
    {
        const double edge = 9;
        var ring = Card(4, 4, Width - 8, Height - 8, Corner) + " " + Card(4 + edge, 4 + edge, Width - 8 - 2 * edge, Height - 8 - 2 * edge, Corner - 5, hole: true);
        s.Raw($"<path id=\"ring\" d=\"{ring}\" fill=\"{s.Fade("light", from, to)}\" stroke=\"{Palette.Ink}\" stroke-width=\"5\"/>");
    }

    /// <summary>The light of a power that waits, soft and as wide as the card with 80 to spare.</summary>
    static void Halo(Cutout s)
    {
        s.Most = .5;
        s.Def("<filter id=\"soft\" x=\"-20%\" y=\"-20%\" width=\"140%\" height=\"140%\"><feGaussianBlur stdDeviation=\"15\"/></filter>");
        s.Def("<filter id=\"near\" x=\"-20%\" y=\"-20%\" width=\"140%\" height=\"140%\"><feGaussianBlur stdDeviation=\"6\"/></filter>");
        s.Raw($"<path id=\"far\" d=\"{Card(62, 62, 240, 272, 34)}\" fill=\"#ff9d2e\" filter=\"url(#soft)\"/>");
        s.Raw($"<path id=\"close\" d=\"{Card(72, 72, 220, 252, 26)}\" fill=\"#ffe07a\" filter=\"url(#near)\"/>");
    }

    /// <summary>Violet dusk that hangs into the picture behind the gate, with a few fingers further down than the rest.</summary>
    static void Netherside(Cutout s)
    {
        s.Def("<linearGradient id=\"dusk\" x1=\"0\" y1=\"0\" x2=\"0\" y2=\"1\"><stop offset=\"0\" stop-color=\"#3a1c6c\" stop-opacity=\".85\"/><stop offset=\"1\" stop-color=\"#6c34a0\" stop-opacity=\"0\"/></linearGradient>");
        s.Raw("<path id=\"near\" d=\"M0,0 H1240 V260 Q1180,420 1120,300 Q1040,200 960,250 Q880,330 820,230 Q700,150 600,210 Q500,280 430,220 Q330,160 260,280 Q190,400 120,270 Q60,200 0,300Z\" fill=\"url(#dusk)\"/>");
        s.Raw("<path id=\"far\" d=\"M0,0 H1240 V160 Q1100,260 980,150 Q820,90 680,140 Q520,200 380,130 Q200,90 0,190Z\" fill=\"url(#dusk)\"/>");
    }

    static void Shelf(Cutout s)
    {
        s.Raw($"<rect id=\"wood\" y=\"12\" width=\"120\" height=\"428\" fill=\"{s.Fade("night", "#2a5c72", "#0e2233", upright: true)}\"/>");
        s.Raw($"<rect id=\"lip\" width=\"120\" height=\"17\" fill=\"{Palette.Ink}\"/><rect id=\"brass\" y=\"6\" width=\"120\" height=\"6\" fill=\"{Palette.Brass}\"/>");
    }

    /// <summary>A torn star of paper behind the cheer for a long chain.</summary>
    static void Combo(Cutout s)
    {
        s.Light("glow", 360, 130, 350, 128, Palette.Lamp, .55);
        var burst = Poly(Enumerable.Range(0, 32).Select(i =>
        {
            var (turn, reach) = (i * Math.PI / 16, i % 2 == 0 ? 1 : .78);
            return (360 + Math.Cos(turn) * 330 * reach, 130 + Math.Sin(turn) * 116 * reach);
        }));
        s.Sheet("paper", burst, s.Fade("fill", "#3a7186", "#17394f"), "M360,0 L360,260 L720,260 L720,0Z", line: 7, rim: 4, band: 0);
    }

    /// <summary>What a blow leaves behind its number, in greys that the game gives the colour of the craft.</summary>
    static void Blot(Cutout s)
    {
        double[] reach = [.98, .7, .86, .66, 1, .72, .9, .62, .84, .7, 1, .68, .88, .74, .96, .64, .82, .7];
        var edge = Poly(reach.Select((part, i) => (100 + Math.Cos(i * Math.Tau / reach.Length) * 92 * part, 60 + Math.Sin(i * Math.Tau / reach.Length) * 54 * part)));
        s.Raw($"<path id=\"blot\" d=\"{edge}\" fill=\"{s.Fade("fold", "#dcdce2", "#a0a0ac", upright: true)}\" stroke=\"{Palette.Ink}\" stroke-width=\"5\" stroke-linejoin=\"round\"/>");
        s.Raw($"<path id=\"drops\" d=\"{Oval(22, 22, 6)} {Oval(182, 98, 5)} {Oval(168, 14, 4)}\" fill=\"#b4b4c0\" stroke=\"{Palette.Ink}\" stroke-width=\"4\"/>");
    }

    /// <summary>Letters are creased across like everything else: pale above the fold, deep below.</summary>
    static void Letters(Album album, string name, string upper, string lower) => album.Add("effects/Letters-" + name, 8, 64, s =>
    {
        s.Most = 4;
        s.Raw($"<rect width=\"8\" height=\"34\" fill=\"{upper}\"/><rect y=\"34\" width=\"8\" height=\"30\" fill=\"{lower}\"/>");
    });
}
