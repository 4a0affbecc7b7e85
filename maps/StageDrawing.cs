namespace MapKit;

using System.Text.RegularExpressions;

/// <summary>A stage as it is drawn in a file of <c>stages</c>.</summary>
public sealed partial class StageDrawing
{
    readonly string[][] _lines;

    StageDrawing(string id, string text)
    {
        Id = id;
        var parts = text.Split("```", StringSplitOptions.TrimEntries);
        _lines = [.. parts[1].Split('\n').Reverse().Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        Places = [.. TableRow().Matches(parts[2]).Skip(1).Select(ReadPlace)];
        HiddenArea = AreaName().Match(parts[2]).Groups[1].Value;
    }

    public string Id { get; }

    /// <summary>Tiles per line.</summary>
    public int Width => _lines[0].Length;

    public int Height => _lines.Length;

    public IReadOnlyList<Place> Places { get; }

    public string HiddenArea { get; }

    public static IEnumerable<StageDrawing> ReadAll() =>
        Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "stages"), "*.md")
            .Order(StringComparer.Ordinal)
            .Select(file => new StageDrawing(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file)));

    /// <summary>
    /// The letter of the ground. Beyond the edge it is that of the nearest drawn tile. Behind a passage it blocks the way: open ground
    /// there would look like a path that the player has yet to find.
    /// </summary>
    public char GetGround(int x, int y)
    {
        var (column, row) = (Math.Clamp(x, 0, Width - 1), Math.Clamp(y, 0, Height - 1));
        return IsDrawn(x, y) || !Places.Any(place => place.Type == "Portal" && (place.X, place.Y) == (column, row))
            ? _lines[row][column][0]
            : _lines[row].Index().Where(static cell => Looks.Blocks(cell.Item[0])).MinBy(cell => Math.Abs(cell.Index - column)).Item[0];
    }

    public bool IsDrawn(int x, int y) => x >= 0 && y >= 0 && x < Width && y < Height;

    public (int X, int Y) Find(string mark)
    {
        for (var y = 0; y < Height; y++)
        {
            var x = Array.FindIndex(_lines[y], cell => cell[1..] == mark);
            if (x >= 0) return (x, y);
        }
        throw new InvalidOperationException($"{Id} has no tile with the mark {mark}.");
    }

    Place ReadPlace(Match row)
    {
        var cells = row.Value.Trim('|').Split('|', StringSplitOptions.TrimEntries);
        var (x, y) = Find(cells[0]);
        var steps = StepText().Matches(cells[4])
            .Select(step => new Step(step.Groups[1].Value, step.Groups[2].Value)).ToList();
        return new Place(cells[0], $"{Id}_{cells[1]}", cells[2], cells[3], steps, x, y);
    }

    [GeneratedRegex(@"^\|(?!-).+\|$", RegexOptions.Multiline)]
    private static partial Regex TableRow();

    [GeneratedRegex(@"Hidden area: (\w+)")]
    private static partial Regex AreaName();

    [GeneratedRegex(@"(\w+)(?:\(([^)]*)\))?")]
    private static partial Regex StepText();
}

/// <summary>Something that stands on a tile, by its mark on the drawing.</summary>
/// <param name="Look">Empty for the look that all places of the type have.</param>
public sealed record Place(string Mark, string Id, string Type, string Look, IReadOnlyList<Step> Steps, int X, int Y)
{
    public Step? FindStep(string name) => Steps.FirstOrDefault(step => step.Name == name);
}

public sealed record Step(string Name, string Argument);
