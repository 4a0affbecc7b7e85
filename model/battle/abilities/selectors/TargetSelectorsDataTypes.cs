namespace Corvel.Model.Battle.Ability;

/// <summary>The arguments that some selectors take from the content.</summary>
public static class TargetSelectorsDataTypes
{
    /// <summary>Which of the columns or characters under an enemy come first.</summary>
    public enum ColumnsSelectionType
    {
        All = 0,
        Random = 1,
        Center = 2,
    }

    /// <param name="Coordinates">Pairs of column and row, or the numbers of whole columns or rows.</param>
    public sealed record CoordinatesData(List<int[]> Coordinates) : IValidData
    {
        public int[] GetFlattenedCoordinates() => Flatten(Coordinates);

        public void ThrowIfInvalid() => Coordinates.ThrowIfNull(nameof(Coordinates));
    }

    public sealed record RangeData(int Range) : IValidData
    {
        public void ThrowIfInvalid() => Range.ThrowIfNotPositive(nameof(Range));
    }

    public sealed record CoordsAndRangeData(int Range, List<int[]> Coordinates) : IValidData
    {
        public int[] GetFlattenedCoordinates() => Flatten(Coordinates);

        public void ThrowIfInvalid()
        {
            Range.ThrowIfNotPositive(nameof(Range));
            Coordinates.ThrowIfNull(nameof(Coordinates));
        }
    }

    public sealed record EntityToColumnsSelectionData(int[] Rows, ColumnsSelectionType SelectionType) : IValidData
    {
        public void ThrowIfInvalid() => Rows.ThrowIfNull(nameof(Rows));
    }

    public sealed record EnemyToCharactersSelectionData(ColumnsSelectionType SelectionType, bool AllowRepeat) : IValidData
    {
        public void ThrowIfInvalid()
        {
        }
    }

    static int[] Flatten(List<int[]> coordinates) => [.. coordinates.SelectMany(numbers => numbers)];
}
