namespace Corvel.Model.Battle.Match3;

/// <summary>
/// A designed board for the mission with its id. Colours are numbers separated by commas (0 R, 1 G, 2 B, 3 L, 4 D),
/// row by row from the top.
/// </summary>
public sealed class CustomGridData : IGameDataEntry
{
    public CustomGridData()
    {
    }

    public CustomGridData(string id, int rows, int columns, string values, string? bufferValues, int bufferRows)
    {
        Id = id;
        Rows = rows;
        Columns = columns;
        Values = values;
        BufferValues = bufferValues;
        BufferRows = bufferRows;
    }

    public string Id { get; set; } = "";

    public int Rows { get; set; }

    public int Columns { get; set; }

    public string Values { get; set; } = "";

    /// <summary>What falls into each column when the board is refilled, before chance takes over.</summary>
    public string? BufferValues { get; set; }

    public int BufferRows { get; set; }
}
