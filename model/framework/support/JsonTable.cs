/*
 * Streams rows straight to the JSON writer, so a row is checked while it is written: Start opens
 * the table, AddRow closes the row before it, and End closes the last row and the table.
 */
namespace Orlend.Sdk.ModelFramework;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Writes a table as an array of rows and makes sure that all of them have the same width.</summary>
sealed class JsonTable(JsonTextWriter writer)
{
    bool _rowStarted;
    int _cellCount;
    int? _width;

    public void Start() => writer.WriteStartArray();

    public void AddRow()
    {
        EndRow();
        writer.WriteStartArray();
        _rowStarted = true;
        _cellCount = 0;
    }

    public void AddValue(object? value)
    {
        if (!_rowStarted)
            throw new InvalidOperationException("Row must be started before adding values. Use AddRow() first.");
        _cellCount++;
        // While _width is null this is false, so the first row may grow freely. After a first row
        // of 3, a fourth value fails here; a row of 2 fails in EndRow.
        if (_cellCount > _width) throw WidthDiffers();
        writer.WriteValue(value);
    }

    public void AddKeyValueRow(string key, object value)
    {
        ArgumentNullException.ThrowIfNull(value);
        AddRow();
        AddValue(key);
        AddValue(Convert.ToString(value, CultureInfo.InvariantCulture));
    }

    public void End()
    {
        EndRow();
        // Lets the next table on the same writer choose its own width.
        _width = null;
        writer.WriteEndArray();
    }

    void EndRow()
    {
        if (!_rowStarted) return;
        if (_width is not null && _cellCount != _width) throw WidthDiffers();
        _width = _cellCount;
        _rowStarted = false;
        writer.WriteEndArray();
    }

    static InvalidOperationException WidthDiffers() => new("Each row must have the same number of values.");
}
