/*
 * Describes matched gems as a map of cells to gems, with figures that are worked out once, at
 * construction. The public constructor checks its arguments and derives the colour, the right end
 * and the special gem counts from the map's entries; Individual and the merging methods end in it
 * too. Merging folds matches from left to right, so the order of the arguments decides the colour
 * and the counts. A default value never ran the constructor and has no map, so IsValid must be
 * checked before calling members that read the gems.
 */
namespace Corvel.Model.Battle.Match3;

/// <summary>One match of gems, as it was when it was found.</summary>
public readonly struct MatchMetadata : IEquatable<MatchMetadata>
{
    public MatchMetadata(
        MatchType matchType,
        GemMap matchedGems,
        GridIndex verticalStartPoint,
        GridIndex horizontalStartPoint,
        int verticalSize,
        int maxGemsInLine)
    {
        // Must come first: the code below reads gems[0], which needs at least one entry.
        matchedGems.ThrowIfNullOrEmpty(nameof(matchedGems));
        ThrowIfPointIsInvalid(verticalStartPoint, nameof(verticalStartPoint));
        ThrowIfPointIsInvalid(horizontalStartPoint, nameof(horizontalStartPoint));
        if (verticalSize < 1) verticalSize.ThrowIfNotPositive(nameof(verticalSize));
        MatchType = matchType;
        MatchedGems = matchedGems;
        VerticalStartPoint = verticalStartPoint;
        HorizontalStartPoint = horizontalStartPoint;
        VerticalSize = verticalSize;
        MaxGemsInLine = maxGemsInLine;

        var gems = matchedGems.Entries;
        // The first entry alone decides the colour; the others are not compared with it.
        MatchColor = gems[0].Value.Faction;
        HorizontalEndPoint = gems[0].Key;
        foreach (ref readonly var entry in gems)
        {
            if (entry.Value.IsEmpowered) TotalEmpoweredGemsInMatch++;
            if (entry.Value.IsCracked) TotalCrackedGemsInMatch++;
            if (entry.Value.IsAbilityOwner) TotalAbilityOwnerGemInMatch++;
            if (entry.Key.Column > HorizontalEndPoint.Column) HorizontalEndPoint = entry.Key;
        }
        // Runs last because it reads MatchType, MatchedGems and MaxGemsInLine, which must be set
        // by then.
        ThrowIfInvalidMaxGemsInLine();
    }

    /// <summary>Joins two matches: the first gives colour and counts, the second adds its new cells at the end.</summary>
    MatchMetadata(MatchMetadata baseMatch, MatchMetadata matchToMerge)
    {
        // The sum is only an upper bound, as shared cells are entered once: a row of three and a
        // column of three with a common corner reserve 6 places and fill 5.
        var gems = new GemMap(baseMatch.MatchSize + matchToMerge.MatchSize);
        foreach (ref readonly var entry in baseMatch.MatchedGems.Entries)
            gems.TryAdd(entry.Key, entry.Value);
        foreach (ref readonly var entry in matchToMerge.MatchedGems.Entries)
            gems.TryAdd(entry.Key, entry.Value);

        // Goes through the public constructor, so the joined match is checked and its right end is
        // found anew. On equal rows or columns the base match keeps its starting point. Sizes are
        // the larger of the two, not sums: a row of 3 joined with a column of 4 gives VerticalSize
        // 4 and MaxGemsInLine 4.
        this = new MatchMetadata(
            MatchType.Overlapping,
            gems,
            matchToMerge.VerticalStartPoint.Row < baseMatch.VerticalStartPoint.Row
                ? matchToMerge.VerticalStartPoint
                : baseMatch.VerticalStartPoint,
            matchToMerge.HorizontalStartPoint.Column < baseMatch.HorizontalStartPoint.Column
                ? matchToMerge.HorizontalStartPoint
                : baseMatch.HorizontalStartPoint,
            System.Math.Max(baseMatch.VerticalSize, matchToMerge.VerticalSize),
            System.Math.Max(baseMatch.MaxGemsInLine, matchToMerge.MaxGemsInLine));
        // Has to follow the assignment to this, which counted the special gems of the whole joined
        // map. The base's counts replace those: if the base has one empowered gem and the second
        // match brings another, the map holds two but the count stays 1.
        TotalEmpoweredGemsInMatch = baseMatch.TotalEmpoweredGemsInMatch;
        TotalCrackedGemsInMatch = baseMatch.TotalCrackedGemsInMatch;
        TotalAbilityOwnerGemInMatch = baseMatch.TotalAbilityOwnerGemInMatch;
    }

    public MatchType MatchType { get; }

    /// <summary>The matched cells with their gems. Their order fixes the match's colour and the order of projectiles.</summary>
    public GemMap MatchedGems { get; }

    public FactionColor MatchColor { get; }

    public int TotalEmpoweredGemsInMatch { get; }

    public int TotalCrackedGemsInMatch { get; }

    public int TotalAbilityOwnerGemInMatch { get; }

    /// <summary>Where the match begins on the left.</summary>
    public GridIndex HorizontalStartPoint { get; }

    /// <summary>Where the match begins at the top.</summary>
    public GridIndex VerticalStartPoint { get; }

    /// <summary>The first of the cells that lie furthest to the right.</summary>
    public GridIndex HorizontalEndPoint { get; }

    /// <summary>
    /// At least 1 in a constructed match. After joining it is the largest size among the parts, not
    /// the number of rows covered: columns over rows 0-2 and 2-4, linked by a row at 2, cover five
    /// rows but give 3.
    /// </summary>
    public int VerticalSize { get; }

    /// <summary>The length of the longest straight line in the match.</summary>
    public int MaxGemsInLine { get; }

    /// <summary>
    /// Counts a shared cell once. Needs a map, so it cannot be read on the default value.
    /// </summary>
    public int MatchSize => MatchedGems.Count;

    /// <summary>False for the default value, which stands for no match.</summary>
    public bool IsValid => VerticalSize >= 1 && MatchedGems is not null;

    /// <summary>
    /// The one cell is both starting points and both sizes are 1, which meets the rule that a match
    /// that is not overlapping has all its gems in one line.
    /// </summary>
    public static MatchMetadata Individual(GridIndex cell, Gem gem) =>
        new(MatchType.Individual, new GemMap(1) { { cell, gem } }, cell, cell, 1, 1);

    /// <summary>
    /// Does not check that the two share a cell or a colour; OverlappingMatchProcessor tests for
    /// that before it merges.
    /// </summary>
    public static MatchMetadata CreateOverlappingMatchMetadata(MatchMetadata baseMatch, MatchMetadata matchToMerge) =>
        new(baseMatch, matchToMerge);

    /// <summary>
    /// With a, b and c it joins a and b, then adds c, so colour and special gem counts come from a.
    /// A single match is returned unchanged and keeps its type; an empty span throws.
    /// </summary>
    public static MatchMetadata MergeMetadatas(params ReadOnlySpan<MatchMetadata> metadatasToMerge)
    {
        if (metadatasToMerge.IsEmpty) throw new ArgumentNullException(nameof(metadatasToMerge));
        var merged = metadatasToMerge[0];
        foreach (ref readonly var match in metadatasToMerge[1..])
            merged = CreateOverlappingMatchMetadata(merged, match);
        return merged;
    }

    /// <summary>
    /// Gives 0 for a column that the match does not touch.
    /// </summary>
    public int GetGemsInColumnIndex(int column)
    {
        var count = 0;
        foreach (ref readonly var entry in MatchedGems.Entries)
        {
            if (entry.Key.Column == column) count++;
        }
        return count;
    }

    /// <summary>
    /// The invalid index means "nothing found yet", so the first gem in the column is taken and
    /// later ones only if their row is smaller. A column without gems throws, unlike in
    /// GetGemsInColumnIndex.
    /// </summary>
    public GridIndex GetTopLeftIndexInColumn(int column)
    {
        var top = GridIndex.InvalidGridIndex;
        foreach (ref readonly var entry in MatchedGems.Entries)
        {
            if (entry.Key.Column == column && (!top.IsValid || entry.Key.Row < top.Row)) top = entry.Key;
        }
        return top.IsValid ? top : throw new InvalidOperationException($"The match has no gem in column {column}.");
    }

    /// <summary>
    /// Compares cells only, not colours or types; one common cell is enough.
    /// </summary>
    public bool IsOverlappingWith(MatchMetadata other)
    {
        foreach (ref readonly var entry in MatchedGems.Entries)
        {
            if (other.MatchedGems.ContainsKey(entry.Key)) return true;
        }
        return false;
    }

    /// <summary>The counts of special gems are not compared.</summary>
    public bool Equals(MatchMetadata other) =>
        MatchType == other.MatchType && MatchColor == other.MatchColor && HorizontalStartPoint == other.HorizontalStartPoint
        && HorizontalEndPoint == other.HorizontalEndPoint && VerticalStartPoint == other.VerticalStartPoint
        && VerticalSize == other.VerticalSize && MaxGemsInLine == other.MaxGemsInLine
        && (ReferenceEquals(MatchedGems, other.MatchedGems)
            || (MatchedGems is not null && other.MatchedGems is not null && MatchedGems.SequenceEquals(other.MatchedGems)));

    public override bool Equals(object? obj) => obj is MatchMetadata other && Equals(other);

    /// <summary>
    /// Uses only fields that Equals compares, so equal matches have equal hashes. The gems and the
    /// right end are left out, so different matches may share one.
    /// </summary>
    public override int GetHashCode() =>
        HashCode.Combine(MatchType, MatchColor, HorizontalStartPoint, VerticalStartPoint, VerticalSize, MaxGemsInLine);

    public static bool operator ==(MatchMetadata left, MatchMetadata right) => left.Equals(right);

    public static bool operator !=(MatchMetadata left, MatchMetadata right) => !left.Equals(right);

    public override string ToString() => IsValid ? $"{MatchType} {MatchColor} {string.Concat(MatchedGems.Keys)}" : "No match";

    static void ThrowIfPointIsInvalid(GridIndex point, string name)
    {
        if (!point.IsValid) throw new ArgumentOutOfRangeException(name);
    }

    /// <summary>
    /// Together the two checks demand that a line or single gem has MaxGemsInLine equal to
    /// MatchSize, while an overlapping match may have less: a row of 4 needs exactly 4, but an L of
    /// five gems passes with 3.
    /// </summary>
    void ThrowIfInvalidMaxGemsInLine()
    {
        if (MatchType != MatchType.Overlapping) MaxGemsInLine.ThrowIfLessThan(MatchSize, nameof(MaxGemsInLine));
        MaxGemsInLine.ThrowIfMoreThan(MatchSize, nameof(MaxGemsInLine));
    }
}
