namespace Corvel.Model.Battle.Match3;

/// <summary>Counts the matches of a battle for tasks and achievements.</summary>
public sealed class MatchTally
{
    const int BigMatch = 4;
    const int BiggerMatch = 5;

    readonly OrderedDictionary<FactionColor, int> _gemsByColor = [];
    int _bigMatches;
    int _biggerMatches;

    /// <summary>Matched gems, in the order in which the colours first occurred; a copy.</summary>
    public IReadOnlyDictionary<FactionColor, int> GemsByColor => new OrderedDictionary<FactionColor, int>(_gemsByColor);

    public void Add(MatchMetadata match)
    {
        _gemsByColor[match.MatchColor] = _gemsByColor.GetValueOrDefault(match.MatchColor) + match.MatchSize;
        if (match.MatchSize >= BigMatch) _bigMatches++;
        if (match.MatchSize >= BiggerMatch) _biggerMatches++;
    }

    /// <summary>One entry for each colour as they first occurred, then one for matches of four or more and of five or more.</summary>
    public List<GameEventEntry> ToEventEntries(GameplayMode gameMode)
    {
        var modeTag = TagParser.FormatGameplayModeTag(gameMode);
        List<GameEventEntry> entries = [.. _gemsByColor.Select(gems =>
            new GameEventEntry(GameEvent.GemsMatchedOrActivated, gems.Value, TagParser.FormatMatchColor(gems.Key), modeTag))];
        if (_bigMatches > 0)
            entries.Add(new(GameEvent.GemMatchesCreated, _bigMatches, TagParser.FormatMatchSizeOrMore(BigMatch), modeTag));
        if (_biggerMatches > 0)
            entries.Add(new(GameEvent.GemMatchesCreated, _biggerMatches, TagParser.FormatMatchSizeOrMore(BiggerMatch), modeTag));
        return entries;
    }
}
