namespace Corvel.Model.Battle.Match3;

/// <summary>Joins crossing lines of one colour (L, T and plus shapes, and chains of them) to one match each.</summary>
public static class OverlappingMatchProcessor
{
    /// <summary>
    /// Replaces the lines that cross by their joined matches, at the end of the list. The other matches keep their order.
    /// </summary>
    public static void MergeOverlappingMatches(List<MatchMetadata> matches)
    {
        matches.ThrowIfNull(nameof(matches));
        List<MatchMetadata>? merged = null;
        var lines = matches.Count;
        Span<bool> joined = lines <= 64 ? stackalloc bool[lines] : new bool[lines];
        for (var i = 0; i < lines; i++)
        {
            for (var j = i + 1; j < lines; j++)
            {
                if (!AreCrossing(matches[i], matches[j])) continue;
                Join(matches[i], matches[j], merged ??= []);
                joined[i] = joined[j] = true;
            }
        }
        if (merged is null) return;

        var kept = 0;
        for (var i = 0; i < lines; i++)
        {
            if (!joined[i]) matches[kept++] = matches[i];
        }
        matches.RemoveRange(kept, lines - kept);
        matches.AddRange(merged);
    }

    static bool AreCrossing(in MatchMetadata a, in MatchMetadata b) =>
        a.MatchColor == b.MatchColor && a.MatchType != b.MatchType && a.IsOverlappingWith(b);

    /// <summary>A pair that touches a joined match goes into it, and the result moves to the end.</summary>
    static void Join(MatchMetadata a, MatchMetadata b, List<MatchMetadata> merged)
    {
        var existing = merged.FindIndex(match => match.IsOverlappingWith(a) || match.IsOverlappingWith(b));
        if (existing < 0)
        {
            merged.Add(MatchMetadata.MergeMetadatas(a, b));
            return;
        }
        var extended = MatchMetadata.MergeMetadatas(merged[existing], a, b);
        merged.RemoveAt(existing);
        merged.Add(extended);
    }
}
