namespace Corvel.Model.Battle.Match3;

/// <summary>A straight run of gems of one colour, from its left or upper end.</summary>
readonly record struct LineRun(MatchType Type, GridIndex Start, int Length)
{
    public GridIndex this[int index] =>
        Type == MatchType.Horizontal ? new(Start.Row, Start.Column + index) : new(Start.Row + index, Start.Column);
}
