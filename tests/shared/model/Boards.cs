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

    /// <summary>The board as the content gives it to a mission.</summary>
    public static CustomGridData Design(string mission, string board)
    {
        var rows = board.Split(' ');
        var colors = rows.SelectMany(row => row).Select(letter => (int)Enum.Parse<FactionColor>(letter.ToString()));
        return new(mission, rows.Length, rows[0].Length, string.Join(',', colors), null, 0);
    }

    public static string Show(IReadOnlyGridModel<Gem> grid) => string.Join(' ', Enumerable.Range(0, grid.Rows).Select(
        row => string.Concat(Enumerable.Range(0, grid.Columns).Select(column => grid.GetTileAt(row, column).Faction))));

    public static string Show(MatchMetadata match) =>
        $"{match.MatchType} {match.MatchColor} {string.Concat(match.MatchedGems.Keys)}";
}
