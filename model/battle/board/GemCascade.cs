namespace Corvel.Model.Battle.Match3;

using Corvel.Model.Battle.Ability;

/// <summary>The matches of one cascade and what they set off. The default value means that nothing matched.</summary>
public readonly struct GemCascade : IEquatable<GemCascade>
{
    public GemCascade(
        IReadOnlyCollection<MatchMetadata> matches,
        IReadOnlyCollection<MatchMetadata> extraIndividualMatches,
        PartialQueueRange triggeredAbilities)
    {
        matches.ThrowIfNull(nameof(matches));
        extraIndividualMatches.ThrowIfNull(nameof(extraIndividualMatches));
        foreach (var match in extraIndividualMatches)
        {
            if (match.MatchType != MatchType.Individual)
            {
                throw new InvalidOperationException(
                    $"{nameof(extraIndividualMatches)} contains a disallowed match of type {match.MatchType}");
            }
        }
        Matches = [.. matches];
        ExtraMatches = [.. extraIndividualMatches];
        TriggeredAbilities = triggeredAbilities;
    }

    public IReadOnlyList<MatchMetadata> Matches { get; }

    /// <summary>Gems that matched only because a line of five activated their colour.</summary>
    public IReadOnlyList<MatchMetadata> ExtraMatches { get; }

    /// <summary>What the reactions to these matches put on the animation queue.</summary>
    public PartialQueueRange TriggeredAbilities { get; }

    public IEnumerable<GridIndex> OriginalMatchedGemIndices => Matches.SelectMany(match => match.MatchedGems.Keys);

    public IEnumerable<GridIndex> ExtraMatchedGemIndices => ExtraMatches.Select(match => match.HorizontalStartPoint);

    /// <summary>The cells to empty, match by match.</summary>
    public IEnumerable<GridIndex> AllMatchedGemIndices => OriginalMatchedGemIndices.Concat(ExtraMatchedGemIndices);

    public int OriginalMatchedGemsCount => Matches.Sum(match => match.MatchSize);

    public int ExtraMatchedGemsCount => ExtraMatches.Count;

    public int AllMatchedGemsCount => OriginalMatchedGemsCount + ExtraMatchedGemsCount;

    public Gem GetMatchedGemByIndex(GridIndex index) => GetMatchByGemIndex(index).MatchedGems[index];

    public MatchMetadata GetMatchByGemIndex(GridIndex index)
    {
        foreach (var match in Matches.Concat(ExtraMatches))
        {
            if (match.MatchedGems.ContainsKey(index))
                return match;
        }
        throw new InvalidOperationException($"Gem with index {index} not found");
    }

    /// <summary>The list of matches must be the very same object.</summary>
    public bool Equals(GemCascade other) =>
        ReferenceEquals(Matches, other.Matches) && TriggeredAbilities == other.TriggeredAbilities;

    public override bool Equals(object? obj) => obj is GemCascade other && Equals(other);

    public override int GetHashCode() =>
        HashCode.Combine(System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(Matches), TriggeredAbilities);

    public static bool operator ==(GemCascade left, GemCascade right) => left.Equals(right);

    public static bool operator !=(GemCascade left, GemCascade right) => !left.Equals(right);
}
