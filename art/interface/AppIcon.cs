namespace ArtKit.Interface;

/// <summary>The program's sign on desktops and in taskbars: the lamp, drawn so boldly that 16 pixels are enough for it.</summary>
static class AppIcon
{
    public static void Write(Album album) => album.Add("interface/AppIcon", 256, 256, s =>
    {
        s.Sheet("night", Card(8, 8, 240, 240, 48), s.Fade("night-fill", "#3d7593", Palette.Night1), line: 10, rim: 5, band: 0);
        s.Light("shine", 128, 142, 112, 112, Palette.Lamp, .95);
        s.Raw(Line("M96,66 Q96,30 128,30 Q160,30 160,66", Palette.Ink, 26) + Line("M96,66 Q96,30 128,30 Q160,30 160,66", Palette.Brass, 11));
        s.Sheet("glass", "M76,92 H180 L194,200 H62Z", s.Fade("glass-fill", "#fffbe8", "#ffc85a"), line: 11, rim: 0, band: 0);
        s.Raw(Area(Shape("134,100! 146,128 156,152 148,180 128,190 108,180 100,154 114,134"), "#f0642c") + Area(Shape("130,140! 140,162 136,178 126,182 117,176 117,162"), "#ffb04a"));
        s.Dyed("roof", "M102,58 H154 L198,96 H58Z", Palette.BrassLight, Palette.Brass, line: 11, band: 0);
        s.Dyed("foot", "M50,192 H206 V226 H50Z", Palette.BrassLight, Palette.Brass, line: 11, band: 0);
    });
}
