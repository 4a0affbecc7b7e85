namespace Corvel.Model.Battle.Match3;

static class MatchListExtensions
{
    /// <summary>Whether the cell belongs to any of the matches.</summary>
    public static bool Holds(this List<MatchMetadata> matches, GridIndex cell)
    {
        foreach (var match in matches)
        {
            if (match.MatchedGems.ContainsKey(cell)) return true;
        }
        return false;
    }
}
