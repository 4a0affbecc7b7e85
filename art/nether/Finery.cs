namespace ArtKit.Nether;

/// <summary>
/// What the creatures of the Netherside have found and put on. Hats stand on 80,130, everything else lies around 80,80; the
/// templates of the creatures say who wears what, and where.
/// </summary>
static class Finery
{
    static readonly (string Name, Action<Cutout> Draw)[] All =
    [
        ("Bowler", s =>
        {
            s.Paper("crown", "M38,118 Q34,46 80,44 T122,118Z", s.Fade("felt", "#6a5a7c", "#2c2440"), "M80,44 Q126,46 122,118 H80Z", Area("M30,92 H130 V112 H30Z", "#e03a4a"));
            s.Paper("brim", "M10,122 Q24,106 42,114 H118 Q136,106 150,122 Q130,140 80,140 T10,122Z", s.Fade("brim-felt", "#7c6a92", "#3a2e54"), band: 0);
        }),
        ("PartyHat", s =>
        {
            s.Paper("cone", "M80,26 L124,130 Q80,146 36,130Z", s.Fade("card", "#ffe27a", "#f0901e"), "M80,26 L124,130 Q102,138 80,138Z", Line("M48,70 L112,92 M30,112 L100,138", "#e03a4a", 13));
            s.Dot(80, 24, 15, "#ff7ab0");
        }),
        ("PaperHat", s =>
        {
            s.Paper("crown", "M80,36 L140,118 H20Z", "#fff6e0", "M80,36 L140,118 H80Z", Ink("M54,96 H106 M62,82 H98 M70,68 H90", 5, .45));
            s.Paper("brim", "M6,110 H154 L138,138 H22Z", "#fdeecf", "M80,110 H154 L138,138 H80Z", Ink("M32,122 H128", 5, .4), band: 0);
        }),
        ("Daisy", s =>
        {
            for (int i = 0; i < 7; i++) s.Put(80, 80, i * 360 / 7.0, 1, () => s.Chip("M0,-12 Q-22,-40 0,-62 Q22,-40 0,-12Z", "#ffffff"));
            s.Dot(80, 80, 20, "#ffc04a");
        }),
        ("Bow", s =>
        {
            s.Paper("left", "M80,80 L16,40 Q6,80 16,120Z", "#ff7ab0", "M80,80 L16,120 Q8,100 10,84Z", band: 0);
            s.Paper("right", "M80,80 L144,40 Q154,80 144,120Z", "#e8508c", band: 0);
            s.Dot(80, 80, 17, "#ff9cc4");
        }),
        ("Monocle", s =>
        {
            s.Draw("M118,92 Q150,124 132,158", 6).Draw("M118,92 Q150,124 132,158", 2.5, "#ffe09a");
            s.Raw($"<circle cx=\"80\" cy=\"80\" r=\"46\" fill=\"#e6fbff\" fill-opacity=\".3\" stroke=\"{Palette.Ink}\" stroke-width=\"17\"/><circle cx=\"80\" cy=\"80\" r=\"46\" fill=\"none\" stroke=\"#ffc04a\" stroke-width=\"8\"/>");
            s.Draw("M54,76 Q58,56 76,52", 8, "#ffffff", .9);
        }),
        ("Moustache", s =>
        {
            s.Paper("left", "M80,70 Q52,52 34,76 Q20,92 4,70 Q4,112 40,112 Q70,110 80,84Z", "#6a3c28", band: 0);
            s.Paper("right", "M80,70 Q108,52 126,76 Q140,92 156,70 Q156,112 120,112 Q90,110 80,84Z", "#4c2818", band: 0);
        }),
    ];

    public static void Write(Album album)
    {
        foreach (var (name, draw) in All) album.Add("finery/" + name, 160, 160, draw);
    }
}
