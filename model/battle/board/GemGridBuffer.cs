namespace Corvel.Model.Battle.Match3;

/// <summary>The designed colours that fall into each column of a board before chance takes over.</summary>
public sealed class GemGridBuffer
{
    readonly Queue<Gem>[] _columnBuffer;

    /// <param name="bufferData">Row by row; each column hands out its gems from the top.</param>
    public GemGridBuffer(int rows, int columns, Gem[] bufferData)
    {
        if (bufferData.Length < rows * columns)
        {
            throw new InvalidOperationException($"Buffer grid with {rows} rows and {columns} columns requires "
                + $"{rows * columns} gem instances but {bufferData.Length} provided");
        }
        _columnBuffer = new Queue<Gem>[columns];
        for (var column = 0; column < columns; column++)
            _columnBuffer[column] = new Queue<Gem>(Enumerable.Range(0, rows).Select(row => bufferData[row * columns + column]));
    }

    public bool TryGetColumnBufferValue(int column, out FactionColor color)
    {
        var found = _columnBuffer[column].TryDequeue(out var gem);
        color = gem.Faction;
        return found;
    }
}
