namespace ArtKit.Things;

/// <summary>
/// Who tells the story: a diary bound in the colour of its writer, with one thing that the writer carries on the cover. The same colour and
/// thing return on everything that belongs to the diary.
/// </summary>
static class Diaries
{
    sealed record Diary(string Id, string Cloth, string Far, string Mark, string Night, string Sign);

    /// <summary>Signs are drawn around 0,0 and reach 40 to each side.</summary>
    static readonly Diary[] All =
    [
        new("DefaultStoryDifficulty", "#e08a3c", "#9c4a2c", "#ffd58a", "#1d4c62", "M0,-40 Q26,-14 22,8 Q18,34 0,36 Q-18,34 -22,8 Q-22,-4 -12,-14 Q-8,-2 0,2 Q-8,-20 0,-40Z"),
        new("EdiesDiary", "#3a9cc4", "#1f4c84", "#7fdcff", "#153f6c", "M-40,-14 Q-40,-34 0,-34 Q40,-34 40,-14 L36,2 H16 L14,-10 Q0,-16 -14,-10 L-16,2 H-36Z M-24,8 H24 L34,36 H-34Z"),
        new("GrigsDiary", "#8c5cc0", "#4a2c7c", "#d79bff", "#3a2564", "M-16,-40 H16 V-30 H5 V0 H20 V20 Q16,36 0,42 Q-16,36 -20,20 V0 H-5 V-30 H-16Z"),
    ];

    public static void Write(Album album)
    {
        foreach (var diary in All)
        {
            album.Add($"diaries/{diary.Id}-Cover", 160, 192, s => Cover(s, diary));
            album.Add($"diaries/{diary.Id}-Bookmark", 80, 150, s => Bookmark(s, diary));
            album.Add($"diaries/{diary.Id}-Ribbon", 640, 120, s => Ribbon(s, diary), "90 0");
            album.Add($"diaries/{diary.Id}-Frame", 300, 200, s => Frame(s, diary), "50 50");
            album.Add($"diaries/{diary.Id}-Endpaper", 1240, 1920, s => Endpaper(s, diary));
        }
    }

    static void Cover(Cutout s, Diary diary) => s
        .Sheet("pages", "M20,18 H148 V182 H24 Q16,182 16,172Z", "#fff0d0", "", Ink("M142,20 V180", 3, .3), band: 0, line: 6)
        .Sheet("cloth", "M12,18 Q12,10 20,10 H142 V172 H20 Q12,172 12,164Z", s.Fade("cloth-fill", diary.Cloth, diary.Far), "M82,0 H150 V190 H82Z", Area("M12,10 H28 V174 H12Z", Palette.Ink, .22), lift: 4, line: 6, shade: .1)
        .Raw(Scrap(Move(diary.Sign, 86, 90, 0, .92), diary.Mark, 6))
        .Raw(Scrap("M112,152 H160 V168 H112Z", Palette.Brass, 5));

    /// <summary>It hangs out of the page where somebody stopped reading.</summary>
    static void Bookmark(Cutout s, Diary diary) => s
        .Sheet("ribbon", "M10,4 H70 V142 L40,118 L10,142Z", s.Fade("ribbon-fill", diary.Cloth, diary.Far, true), "M40,0 H76 V146 H40Z", Line("M18,4 V130 M62,4 V130", diary.Mark, 3, .6), line: 6, band: 10, shade: .12)
        .Raw(Area(Move(diary.Sign, 40, 62, 0, .5), diary.Mark));

    static void Ribbon(Cutout s, Diary diary) => s
        .Sheet("left", "M6,34 H96 V112 H6 L32,73Z", diary.Far, line: 6, band: 0)
        .Sheet("right", "M634,34 H544 V112 H634 L608,73Z", diary.Far, line: 6, band: 0)
        .Sheet("cloth", "M56,8 H584 V92 H56Z", s.Fade("cloth-fill", diary.Cloth, diary.Far, true), "", Line("M64,20 H576 M64,80 H576", diary.Mark, 3, .6), line: 6, band: 10, lift: 5);

    /// <summary>Around the chapter that can be played now.</summary>
    static void Frame(Cutout s, Diary diary)
    {
        const string edge = "M30,10 H270 L290,30 V170 L270,190 H30 L10,170 V30Z";
        s.Raw(Line(edge, diary.Mark, 18, .35) + Line(edge, Palette.Ink, 12) + Line(edge, diary.Mark, 6));
    }

    /// <summary>The paper inside the cover, printed with the sign of the diary.</summary>
    static void Endpaper(Cutout s, Diary diary)
    {
        s.Raw($"<rect id=\"paper\" width=\"1240\" height=\"1920\" fill=\"{s.Fade("paper-fill", diary.Night, Palette.Night0, true)}\"/>");
        var signs = from row in Enumerable.Range(0, 11)
                    from column in Enumerable.Range(0, 7)
                    select Move(diary.Sign, 70 + (column * 190) + (row % 2 * 95), 80 + (row * 180), (row + column) % 3 * 12 - 12, .9);
        s.Raw(Area(string.Concat(signs), diary.Mark, .07));
    }
}
