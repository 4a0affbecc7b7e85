/*
 * Records what one cascade matched as a snapshot that outlives the lists it was built from. The
 * constructor copies both lists and flattens their cells into one array, ordinary matches first
 * and extra ones after them. The counts and the split into original and extra cells rely on that
 * order and on each extra match having a single cell. In the default value the lists are null, so
 * test for it before reading them.
 */
namespace Corvel.Model.Battle.Match3;

/// <summary>The matches of one cascade and what they set off. The default value means that nothing matched.</summary>
public readonly struct GemCascade : IEquatable<GemCascade>
{
    public GemCascade(
        IReadOnlyList<MatchMetadata> matches,
        IReadOnlyList<MatchMetadata> extraIndividualMatches,
        PartialQueueRange triggeredAbilities)
    {
        matches.ThrowIfNull(nameof(matches));
        extraIndividualMatches.ThrowIfNull(nameof(extraIndividualMatches));
        for (var i = 0; i < extraIndividualMatches.Count; i++)
        {
            // CollectCells and the counts give each extra match one cell, so a longer match here
            // would make them wrong.
            var type = extraIndividualMatches[i].MatchType;
            if (type != MatchType.Individual)
            {
                throw new InvalidOperationException(
                    $"{nameof(extraIndividualMatches)} contains a disallowed match of type {type}");
            }
        }
        // GemGrid clears and refills the lists it passes in, so the cascade needs arrays of its
        // own.
        Matches = matches.ToArray();
        ExtraMatches = extraIndividualMatches.ToArray();
        TriggeredAbilities = triggeredAbilities;
        AllMatchedGemIndices = CollectCells(matches, extraIndividualMatches);
    }

    public IReadOnlyList<MatchMetadata> Matches { get; }

    /// <summary>Gems that matched only because a line of five activated their colour.</summary>
    public IReadOnlyList<MatchMetadata> ExtraMatches { get; }

    /// <summary>What the reactions to these matches put on the animation queue.</summary>
    public PartialQueueRange TriggeredAbilities { get; }

    /// <summary>The cells to empty, match by match, the extra ones last.</summary>
    public IReadOnlyList<GridIndex> AllMatchedGemIndices { get; }

    public IEnumerable<GridIndex> OriginalMatchedGemIndices => AllMatchedGemIndices.Take(OriginalMatchedGemsCount);

    public IEnumerable<GridIndex> ExtraMatchedGemIndices => AllMatchedGemIndices.Skip(OriginalMatchedGemsCount);

    /// <summary>
    /// Each extra match is one cell: a line of five with three extra gems has 8 cells in all, and 8
    /// - 3 = 5 are original. Activated gems added as single matches count as original.
    /// </summary>
    public int OriginalMatchedGemsCount => AllMatchedGemsCount - ExtraMatchedGemsCount;

    public int ExtraMatchedGemsCount => ExtraMatches.Count;

    public int AllMatchedGemsCount => AllMatchedGemIndices.Count;

    /// <summary>
    /// Reads the gem stored in the match and not the board, where the cell may have been refilled
    /// since.
    /// </summary>
    public Gem GetMatchedGemByIndex(GridIndex index) => GetMatchByGemIndex(index).MatchedGems[index];

    public MatchMetadata GetMatchByGemIndex(GridIndex index)
    {
        foreach (var match in Matches.Concat(ExtraMatches))
        {
            if (match.MatchedGems.ContainsKey(index)) return match;
        }
        throw new InvalidOperationException($"Gem with index {index} not found");
    }

    /// <summary>The list of matches must be the very same object.</summary>
    public bool Equals(GemCascade other) =>
        ReferenceEquals(Matches, other.Matches) && TriggeredAbilities == other.TriggeredAbilities;

    public override bool Equals(object? obj) => obj is GemCascade other && Equals(other);

    /// <summary>
    /// Hashes the identity of the array to agree with Equals; the null of the default value is
    /// accepted too.
    /// </summary>
    public override int GetHashCode() =>
        HashCode.Combine(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(Matches), TriggeredAbilities);

    public static bool operator ==(GemCascade left, GemCascade right) => left.Equals(right);

    public static bool operator !=(GemCascade left, GemCascade right) => !left.Equals(right);

    static GridIndex[] CollectCells(IReadOnlyList<MatchMetadata> matches, IReadOnlyList<MatchMetadata> extraMatches)
    {
        // The array is sized beforehand, so MatchSize must equal the number of entries in each
        // match.
        var count = extraMatches.Count;
        for (var i = 0; i < matches.Count; i++)
            count += matches[i].MatchSize;

        var cells = new GridIndex[count];
        var next = 0;
        for (var i = 0; i < matches.Count; i++)
        {
            foreach (ref readonly var entry in matches[i].MatchedGems.Entries)
                cells[next++] = entry.Key;
        }
        for (var i = 0; i < extraMatches.Count; i++)
            cells[next++] = extraMatches[i].HorizontalStartPoint;
        return cells;
    }
}
