/*
 * Collects one table in memory and hands it out as UTF-8 JSON without a byte order mark. The
 * constructor already opens the table, so rows can follow at once, and each call returns the
 * builder for chaining. GetData closes the table and must come before Dispose.
 */
namespace Orlend.Sdk.ModelFramework;

using System.Text;
using Newtonsoft.Json;

/// <summary>Turns a support view into compact JSON: one array of rows.</summary>
public sealed class SupportViewBuilder : ISupportViewBuilder, IDisposable
{
    readonly MemoryStream _memoryStream = new();
    readonly StreamWriter _streamWriter;
    readonly JsonTable _table;

    public SupportViewBuilder()
    {
        _streamWriter = new StreamWriter(_memoryStream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));
        _table = new JsonTable(new JsonTextWriter(_streamWriter));
        _table.Start();
    }

    public ISupportViewBuilder AddRow()
    {
        _table.AddRow();
        return this;
    }

    public ISupportViewBuilder AddValue(int value) => Add(value);

    public ISupportViewBuilder AddValue(string? value) => Add(value);

    public ISupportViewBuilder AddValue(long value) => Add(value);

    public ISupportViewBuilder AddValue(DateTime value) => Add(value);

    public ISupportViewBuilder AddKeyValueRow(string key, object value)
    {
        _table.AddKeyValueRow(key, value);
        return this;
    }

    /// <summary>Ends the table and gives its bytes; called once.</summary>
    public byte[] GetData()
    {
        _table.End();
        // The stream writer buffers its text; without the flush the end of the table would be
        // missing from the array.
        _streamWriter.Flush();
        return _memoryStream.ToArray();
    }

    /// <summary>
    /// Closes the memory stream as well, since the writer owns it.
    /// </summary>
    public void Dispose() => _streamWriter.Dispose();

    SupportViewBuilder Add(object? value)
    {
        _table.AddValue(value);
        return this;
    }
}
