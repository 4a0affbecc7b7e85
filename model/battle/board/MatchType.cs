namespace Corvel.Model;

/// <summary>The shape of a match of gems.</summary>
public enum MatchType
{
    Horizontal = 0,
    Vertical = 1,

    /// <summary>One activated gem on its own.</summary>
    Individual = 2,

    /// <summary>Crossing lines of one colour.</summary>
    Overlapping = 3,
}
