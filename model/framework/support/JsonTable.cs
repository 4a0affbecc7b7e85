namespace Orlend.Sdk.ModelFramework;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Writes a table as an array of rows and makes sure that all of them have the same width.</summary>
sealed class JsonTable(JsonTextWriter writer)
{
    bool rowStarted;
    int cellCount;
    int? width;

    public void Start() => writer.WriteStartArray();

    public void AddRow()
    {
        EndRow();
        writer.WriteStartArray();
        rowStarted = true;
        cellCount = 0;
    }

    public void AddValue(object? value)
    {
        if (!rowStarted)
            throw new InvalidOperationException("Row must be started before adding values. Use AddRow() first.");
        cellCount++;
        if (cellCount > width)
            throw WidthDiffers();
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
        width = null;
        writer.WriteEndArray();
    }

    void EndRow()
    {
        if (!rowStarted)
            return;
        if (width is not null && cellCount != width)
            throw WidthDiffers();
        width = cellCount;
        rowStarted = false;
        writer.WriteEndArray();
    }

    static InvalidOperationException WidthDiffers() => new("Each row must have the same number of values.");
}
