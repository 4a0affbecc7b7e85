namespace ArtKit.Things;

/// <summary>What the power of each hero sends into the battle, out of the hero's trade. They are drawn around 120,120, and what falls or flies points the way it goes.</summary>
static class Powers
{
    static readonly (string Hero, Action<Cutout> Draw)[] All =
    [
        ("BramTolliver", Loaf), ("SibAshdown", Brush), ("MartaKiln", Bubble), ("OldCorrigan", Rocket),
        ("NellThorne", Briar), ("OskBarrow", Turnip), ("IsoldeCombe", Bees), ("FatherYarrow", Blossom),
        ("PipMarrow", Net), ("UnaSallow", Splash), ("CaptainFenn", Shot), ("WeatherAgnes", Lightning),
        ("TamLowther", Flame), ("EdieSpark", Plug), ("AnselPryor", Beam), ("VesperQuill", Call),
        ("MossieCrake", Bell), ("GrigHolloway", Spade), ("RavennaHolt", Owl), ("LadyTarn", Fog),
    ];

    public static void Write(Album album)
    {
        foreach (var (hero, draw) in All) album.Add("effects/Power-" + hero, 280, 280, s => s.Group("power", () => draw(s), "transform=\"translate(20 20)\""));
    }

    // ---- Ember ----

    static void Loaf(Cutout s)
    {
        s.Raw(Line("M78,58 Q66,40 80,24 T82,-4 M120,50 Q106,30 122,14 T122,-12 M162,58 Q150,40 164,24 T166,-4", Palette.LampHot, 11, .8));
        s.Dyed("crust", "M18,142 Q16,88 70,74 Q120,60 170,74 Q224,88 222,142 Q220,190 176,192 H64 Q20,190 18,142Z", "#ffd08a", "#b5621c", "M120,66 Q224,70 222,142 Q220,190 176,192 H120Z", line: 9);
        s.Raw(Line("M66,104 L88,150 M112,96 L134,148 M160,100 L178,142", "#fff0c8", 13) + Line("M66,104 L88,150 M112,96 L134,148 M160,100 L178,142", "#8a4a16", 4, .5));
    }

    static void Brush(Cutout s)
    {
        s.Cord("rod", "M120,120 L26,226", "#b98d5a", 12);
        s.Scrap("bristles", Star(120, 112, 18, 104, 62), "#3d3358", 9);
        s.Scrap("bristles-near", Star(120, 112, 14, 78, 48), "#6a5a8c", 5);
        s.Dyed("hub", Ball(120, 112, 26), "#ffe09a", "#c9782a", line: 7, band: 0);
    }

    static void Bubble(Cutout s)
    {
        s.Def("<radialGradient id=\"glass\"><stop offset=\".35\" stop-color=\"#ffd2a0\" stop-opacity=\".15\"/><stop offset=\".8\" stop-color=\"#ff9a68\" stop-opacity=\".6\"/><stop offset=\"1\" stop-color=\"#ff6a58\" stop-opacity=\".95\"/></radialGradient>");
        s.Raw($"<circle cx=\"120\" cy=\"120\" r=\"104\" fill=\"url(#glass)\" stroke=\"{Palette.Ink}\" stroke-width=\"9\"/>");
        s.Raw(Line("M48,104 A78,78 0 0 1 100,46 M122,40 A80,80 0 0 1 140,43", "#ffffff", 15) + Line("M196,150 A82,82 0 0 1 158,190", "#ffffff", 9, .6));
    }

    static void Rocket(Cutout s)
    {
        s.Cord("stick", "M120,130 V236", "#b98d5a", 9);
        s.Scrap("fire", "M92,158 L80,214 L104,190 L120,232 L136,190 L160,214 L148,158Z", "#ffcf5a", 7);
        s.Dyed("tube", "M84,74 H156 V164 H84Z", "#ff7a58", "#c41f3a", "M120,74 H156 V164 H120Z", Area("M84,92 L156,110 V130 L84,112Z", "#fff3cf"), line: 9, band: 0);
        s.Dyed("cone", "M120,6 L170,80 H70Z", "#fff0a8", "#f0ad3c", "M120,6 L170,80 H120Z", line: 9, band: 0);
    }

    // ---- Bramble ----

    static void Briar(Cutout s)
    {
        s.Cord("stem", "M16,176 C70,210 88,90 130,116 S196,80 226,34", "#8a5a34", 17, 8);
        foreach (var (x, y, turn) in new[] { (44, 178, 200), (82, 150, 40), (104, 108, -30), (150, 118, 170), (184, 92, 10), (206, 66, 190) })
            s.Raw($"<path d=\"M-12,0 L0,-34 L12,0Z\" transform=\"translate({x} {y}) rotate({turn})\" fill=\"#f0ffc2\" stroke=\"{Palette.Ink}\" stroke-width=\"7\"/>");
        foreach (var (id, x, y, turn) in new[] { ("leaf-1", 74.0, 96.0, -50.0), ("leaf-2", 150, 172, 120), ("leaf-3", 176, 30, -10) })
            s.Put(x, y, turn, 1, () => s.Dyed(id, "M0,34 Q-40,4 0,-46 Q40,4 0,34Z", "#a9e65c", "#2b8a4a", "M0,34 V-46 Q40,4 0,34Z", line: 8, band: 0));
    }

    static void Turnip(Cutout s)
    {
        s.Dyed("leaf-left", "M116,76 C96,70 52,66 44,14 C90,10 112,36 116,76Z", "#a9e65c", "#2b8a4a", line: 8, band: 0);
        s.Dyed("leaf-right", "M124,76 C126,36 150,6 196,14 C192,62 154,74 124,76Z", "#8fd84a", "#1f7a44", line: 8, band: 0);
        s.Dyed("root", "M120,66 Q214,60 212,124 Q208,170 152,186 Q130,194 120,234 Q110,194 88,186 Q32,170 28,124 Q26,60 120,66Z", "#fff6e6", "#d8b8c8", "M120,66 Q214,60 212,124 Q208,170 152,186 Q130,194 120,234Z",
            Area("M10,40 H230 V118 Q176,138 120,120 T10,118Z", "#c05aa8", .85), line: 9, band: 0);
    }

    static void Bees(Cutout s)
    {
        foreach (var (n, x, y, turn, size) in new[] { (1, 84.0, 150.0, -18.0, 1.25), (2, 176, 88, 14, 1.0), (3, 66, 52, 24, .72) })
            s.Put(x, y, turn, size, () =>
            {
                s.Scrap("wings-" + n, s.Placed("M-2,-26 C-44,-84 -62,-36 -14,-20Z M6,-26 C24,-90 66,-60 20,-18Z"), "#e6fbff", 7);
                s.Dyed("bee-" + n, "M-54,0 Q-48,-32 -4,-32 Q46,-32 58,0 Q46,32 -4,32 Q-48,32 -54,0Z", "#ffe27a", "#f0901e", "", Area("M-30,-40 H-12 V40 H-30Z M6,-40 H24 V40 H6Z", Palette.Ink), line: 8, band: 0);
                s.Scrap("sting-" + n, s.Placed("M54,-8 L76,0 L54,8Z"), Palette.Ink, 4);
            });
    }

    static void Blossom(Cutout s)
    {
        foreach (var (id, turn) in new[] { ("leaf-1", 130.0), ("leaf-2", 230), ("leaf-3", 0) })
            s.Put(120, 120, turn, 1, () => s.Dyed(id, "M0,-40 Q-40,-74 0,-118 Q40,-74 0,-40Z", "#8fd84a", "#1f7a44", "M0,-40 V-118 Q40,-74 0,-40Z", line: 8, band: 0));
        for (int i = 0; i < 8; i++)
            s.Put(120, 120, i * 45 + 20, 1, () => s.Dyed("petal-" + i, "M0,-16 Q-34,-52 0,-84 Q34,-52 0,-16Z", "#ffffff", "#ffd2e4", line: 7, band: 0));
        s.Dyed("heart", Ball(120, 120, 28), "#ffe27a", "#f0901e", line: 8, band: 0);
    }

    // ---- Tide ----

    static void Net(Cutout s)
    {
        s.Def($"<clipPath id=\"round\"><path d=\"{Ball(120, 120, 100)}\"/></clipPath>");
        var cords = string.Join(" ", Enumerable.Range(-3, 10).Select(i => $"M{i * 44 - 80},0 L{i * 44 + 80},240 M{i * 44 + 80},0 L{i * 44 - 80},240"));
        s.Raw($"<g clip-path=\"url(#round)\">{Line(cords, Palette.Ink, 14)}{Line(cords, "#f6e2b8", 7)}</g>");
        s.Raw($"<path d=\"{Ball(120, 120, 102)}\" fill=\"none\" stroke=\"{Palette.Ink}\" stroke-width=\"20\"/><path d=\"{Ball(120, 120, 102)}\" fill=\"none\" stroke=\"#d9b072\" stroke-width=\"10\"/>");
        for (int i = 0; i < 7; i++)
        {
            double a = i * Math.PI * 2 / 7;
            s.Dyed("cork-" + i, Ball(120 + 102 * Math.Sin(a), 120 - 102 * Math.Cos(a), 17), "#ffb25c", "#e2552c", line: 7, band: 0);
        }
    }

    static void Splash(Cutout s)
    {
        s.Dyed("crown", "M16,196 Q22,150 8,108 Q46,120 58,152 Q58,96 40,48 Q88,72 96,128 Q106,64 120,10 Q134,64 144,128 Q152,72 200,48 Q182,96 182,152 Q194,120 232,108 Q218,150 224,196 Q170,226 120,226 T16,196Z", "#c4f2ff", "#1f7fe0", "M120,10 Q134,64 144,128 Q152,72 200,48 Q182,96 182,152 Q194,120 232,108 Q218,150 224,196 Q170,226 120,226Z", line: 9);
        s.Scrap("foam", "M34,192 Q76,168 120,174 T206,192 Q164,210 120,210 T34,192Z", "#ffffff", 5);
        foreach (var (x, y, k) in new[] { (24, 62, 1.0), (78, 26, .8), (170, 20, .9), (220, 70, .8) })
            s.Raw($"<path d=\"M0,-22 Q16,2 14,12 Q8,24 0,24 Q-8,24 -14,12 Q-16,2 0,-22Z\" transform=\"translate({x} {y}) scale({N(k)})\" fill=\"#7fdcff\" stroke=\"{Palette.Ink}\" stroke-width=\"7\"/>");
    }

    static void Shot(Cutout s)
    {
        foreach (var (id, x, y, r) in new[] { ("smoke-1", 52.0, 186.0, 40.0), ("smoke-2", 98, 204, 32), ("smoke-3", 30, 136, 28) }) s.Dyed(id, Ball(x, y, r), "#f4f8ff", "#9fb6cc", line: 7, band: 0);
        s.Dyed("ball", Ball(138, 98, 82), "#7a90b4", "#1c2440", "M138,16 L196,40 L220,98 L196,156 L138,180Z", line: 10);
        s.Raw(Line("M84,86 A58,58 0 0 1 118,46", "#ffffff", 14, .85));
    }

    static void Lightning(Cutout s)
    {
        s.Scrap("bolt", "M132,60 L70,152 H112 L84,238 L186,126 H140 L176,60Z", "#fff6b0", 10);
        s.Raw(Area("M140,70 L96,140 H128 L112,196 L168,134 H128 L160,70Z", "#ffffff"));
        s.Dyed("cloud", "M34,82 Q2,76 14,46 Q28,22 60,30 Q76,-6 120,2 Q158,0 172,28 Q214,16 226,50 Q230,82 192,84Z", "#dbe8f6", "#56749c", "M120,2 Q158,0 172,28 Q214,16 226,50 Q230,82 192,84 H120Z", line: 9);
    }

    // ---- Dawn ----

    static void Flame(Cutout s)
    {
        s.Scrap("rays", Star(120, 128, 12, 112, 72), "#fff3cf", 7);
        s.Dyed("flame", "M124,22 Q128,70 160,98 Q186,126 174,164 Q158,204 120,206 Q82,204 66,164 Q60,130 84,110 Q88,130 98,134 Q96,70 124,22Z", "#ffe27a", "#ff7a2c", "M124,22 Q128,70 160,98 Q186,126 174,164 Q158,204 120,206Z", line: 9);
        s.Raw(Area("M122,112 Q146,142 142,168 Q134,188 120,188 Q104,188 98,168 Q96,142 122,112Z", "#fffbe6"));
    }

    static void Plug(Cutout s)
    {
        s.Cord("cable", "M30,226 Q6,164 58,150 Q92,142 104,124", "#e03a4a", 16, 7);
        s.Put(120, 108, 45, 1, () =>
        {
            s.Dyed("grip", "M-26,6 H26 V64 Q0,82 -26,64Z", "#5c4a86", "#2a2148", "M0,6 H26 V64 Q0,82 0,76Z", line: 9, band: 0);
            s.Dyed("pin", "M-13,6 V-44 L-8,-52 L-13,-60 L0,-84 L13,-60 L8,-52 L13,-44 V6Z", "#fff0a8", "#d08a2a", "M0,6 V-84 L13,-60 L8,-52 L13,-44 V6Z", line: 8, band: 0);
        });
        s.Scrap("spark-1", "M196,16 L204,46 L234,40 L208,58 L222,86 L196,68 L176,90 L182,60 L156,48 L186,44Z", "#fff6b0", 7);
        s.Scrap("spark-2", Star(82, 46, 4, 30, 10), "#ffffff", 6);
        s.Scrap("spark-3", Star(206, 140, 4, 26, 9), "#ffffff", 6);
    }

    static void Beam(Cutout s)
    {
        s.Def("<linearGradient id=\"light\" x1=\"0\" x2=\"1\"><stop offset=\"0\" stop-color=\"#fff0a8\" stop-opacity=\"0\"/><stop offset=\".5\" stop-color=\"#ffffff\"/><stop offset=\"1\" stop-color=\"#fff0a8\" stop-opacity=\"0\"/></linearGradient>");
        s.Raw("<path d=\"M120,100 L-20,24 V216 L120,140Z M120,100 L260,24 V216 L120,140Z\" fill=\"url(#light)\"/>");
        s.Dyed("lens", Ball(120, 120, 62), "#ffffff", "#ffc04a", "M120,58 L164,76 L182,120 L164,164 L120,182Z", line: 9, band: 0);
        s.Raw($"<g fill=\"none\" stroke=\"#d08a2a\" stroke-width=\"6\" stroke-opacity=\".7\"><path d=\"{Ball(120, 120, 42)}\"/><path d=\"{Ball(120, 120, 24)}\"/></g>");
    }

    static void Call(Cutout s)
    {
        foreach (var (r, colour) in new[] { (104, "#ffcf5a"), (76, "#fff0a8") })
        {
            string arcs = $"M{120 - r},{120 - r * .55} Q{120 - r * 1.25},120 {120 - r},{120 + r * .55} M{120 + r},{120 - r * .55} Q{120 + r * 1.25},120 {120 + r},{120 + r * .55}";
            s.Raw(Line(arcs, Palette.Ink, 24) + Line(arcs, colour, 12));
        }
        s.Cord("stand", "M120,150 V222 M84,226 H156", "#d08a2a", 12, 7);
        s.Dyed("microphone", "M78,70 Q78,26 120,26 T162,70 V122 Q162,164 120,164 T78,122Z", "#fff6d8", "#c9782a", "M120,26 Q162,26 162,70 V122 Q162,164 120,164Z", Ink("M70,62 H170 M70,84 H170 M70,106 H170 M70,128 H170", 7, .7), line: 9, band: 0);
    }

    // ---- Dusk ----

    static void Bell(Cutout s)
    {
        s.Cord("handle", "M120,66 V18", "#8a5a9c", 20, 8);
        s.Dyed("clapper", Ball(120, 200, 22), "#fff0a8", "#a9641d", line: 8, band: 0);
        s.Dyed("bell", "M120,50 Q172,52 176,108 Q180,156 212,184 H28 Q60,156 64,108 Q68,52 120,50Z", "#ffe9a8", "#c07a2a", "M120,50 Q172,52 176,108 Q180,156 212,184 H120Z", line: 9);
        s.Raw(Line("M18,84 Q-2,116 12,152 M222,84 Q242,116 228,152", "#fbe6ff", 12));
    }

    static void Spade(Cutout s)
    {
        s.Cord("shaft", "M120,10 V130", "#b98d5a", 16, 8);
        s.Cord("grip", "M88,10 H152", "#b98d5a", 16, 8);
        s.Dyed("blade", "M66,104 H174 L178,164 Q160,210 120,232 Q80,210 62,164Z", "#e4e8f6", "#6a6496", "M120,104 H174 L178,164 Q160,210 120,232Z", line: 9);
        foreach (var (n, x, y, k) in new[] { (1, 34, 190, 1.0), (2, 208, 178, 1.1), (3, 22, 128, .7), (4, 222, 116, .7) })
            s.Raw($"<path id=\"clod-{n}\" d=\"M-20,6 L-10,-16 L12,-18 L22,2 L8,18 L-12,18Z\" transform=\"translate({x} {y}) scale({N(k)})\" fill=\"#7a5040\" stroke=\"{Palette.Ink}\" stroke-width=\"8\"/>");
    }

    static void Owl(Cutout s)
    {
        s.Dyed("wing-left", "M96,96 C60,40 20,30 2,44 C4,66 14,76 10,96 C22,104 26,118 30,136 C48,134 56,146 66,158 Q92,146 96,96Z", "#d7b8f0", "#5a3a94", line: 8);
        s.Dyed("wing-right", "M144,96 C180,40 220,30 238,44 C236,66 226,76 230,96 C218,104 214,118 210,136 C192,134 184,146 174,158 Q148,146 144,96Z", "#b48ee0", "#452a7c", line: 8);
        s.Dyed("body", "M80,62 L74,26 L104,44 H136 L166,26 L160,62 Q176,112 156,164 L120,196 L84,164 Q64,112 80,62Z", "#fbe6ff", "#8a5cc4", "M120,44 H136 L166,26 L160,62 Q176,112 156,164 L120,196Z", line: 9);
        s.Raw($"<g stroke=\"{Palette.Ink}\" stroke-width=\"7\"><circle cx=\"100\" cy=\"82\" r=\"19\" fill=\"#ffe27a\"/><circle cx=\"140\" cy=\"82\" r=\"19\" fill=\"#ffe27a\"/><path d=\"M110,100 H130 L120,122Z\" fill=\"#ff9d5c\"/><path d=\"M94,182 L86,220 M104,188 L102,226 M146,182 L154,220 M136,188 L138,226\" fill=\"none\" stroke-width=\"11\" stroke-linecap=\"round\"/></g><circle cx=\"102\" cy=\"83\" r=\"8\" fill=\"{Palette.Ink}\"/><circle cx=\"138\" cy=\"83\" r=\"8\" fill=\"{Palette.Ink}\"/>");
    }

    static void Fog(Cutout s)
    {
        foreach (var (id, y, from, to, lit, far) in new[] { ("far", 66.0, 40.0, 200.0, "#c8b8e4", "#8a74b4"), ("middle", 118, 8, 214, "#e4d8f6", "#a08ccc"), ("near", 172, 30, 232, "#fbf4ff", "#b8a8dc") })
        {
            double w = to - from;
            s.Dyed(id, $"M{from},{y + 20} Q{from - 14},{y - 16} {from + w * .2},{y - 12} Q{from + w * .3},{y - 46} {from + w * .5},{y - 24} Q{from + w * .7},{y - 44} {from + w * .8},{y - 10} Q{to + 14},{y - 12} {to},{y + 20} Q{from + w * .75},{y + 34} {from + w * .5},{y + 24} T{from},{y + 20}Z", lit, far, line: 8, band: 0);
        }
    }

    static string Ball(double x, double y, double r) => $"M{N(x - r)},{N(y)} A{N(r)},{N(r)} 0 1 1 {N(x + r)},{N(y)} A{N(r)},{N(r)} 0 1 1 {N(x - r)},{N(y)}Z";
}
