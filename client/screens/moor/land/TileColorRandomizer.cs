namespace Corvel.UI.Adventure;

/// <summary>Gives each card of the ground a tone of its own, the same on each visit.</summary>
public sealed class TileColorRandomizer : Component
{
    [Setting] List<TileColorRandomizerSet> _sets = [];

    /// <summary>White where no tones are given.</summary>
    public Color GetColor(string tileKey, Cell cell)
    {
        if (_sets.Find(set => set.TileKeys.Contains(tileKey)) is not { } tones) return Color.White;
        var chance = new Random(Noise.Seed(cell.X, cell.Y));
        return Color.FromHsv(Draw(tones.HueMin, tones.HueMax), Draw(tones.SaturationMin, tones.SaturationMax), Draw(tones.ValueMin, tones.ValueMax));

        float Draw(float min, float max) => float.Lerp(min, max, chance.NextSingle());
    }
}

/// <summary>The tones that these cards may have; all numbers go from 0 to 1.</summary>
[SettingGroup]
public sealed class TileColorRandomizerSet
{
    public List<string> TileKeys { get; set; } = [];

    public float HueMin { get; set; }

    public float HueMax { get; set; } = 1;

    public float SaturationMin { get; set; }

    public float SaturationMax { get; set; }

    public float ValueMin { get; set; } = 1;

    public float ValueMax { get; set; } = 1;
}
