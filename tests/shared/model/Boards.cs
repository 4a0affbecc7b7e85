namespace Corvel.Tests;

/// <summary>Writes gem boards as texts: one word for each row from the top, one letter for each colour.</summary>
static class Boards
{
    public static GridModel<Gem> Parse(string board)
    {
        var rows = board.Split(' ');
        Gem[] gems = [.. rows.SelectMany(row => row).Select(letter => new Gem(Enum.Parse<FactionColor>(letter.ToString())))];
        return new GridModel<Gem>(gems, rows.Length, rows[0].Length);
    }

    public static string Show(IReadOnlyGridModel<Gem> grid) => string.Join(' ', Enumerable.Range(0, grid.Rows).Select(
        row => string.Concat(Enumerable.Range(0, grid.Columns).Select(column => grid.GetTileAt(row, column).Faction))));

    public static string Show(MatchMetadata match) =>
        $"{match.MatchType} {match.MatchColor} {string.Concat(match.MatchedGems.Keys)}";
}
