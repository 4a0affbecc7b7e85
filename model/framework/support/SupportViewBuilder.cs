namespace Orlend.Sdk.ModelFramework;

using System.Text;
using Newtonsoft.Json;

/// <summary>Turns a support view into compact JSON: one array of rows.</summary>
public sealed class SupportViewBuilder : ISupportViewBuilder, IDisposable
{
    readonly MemoryStream memoryStream = new();
    readonly StreamWriter streamWriter;
    readonly JsonTable table;

    public SupportViewBuilder()
    {
        streamWriter = new StreamWriter(memoryStream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));
        table = new JsonTable(new JsonTextWriter(streamWriter));
        table.Start();
    }

    public ISupportViewBuilder AddRow()
    {
        table.AddRow();
        return this;
    }

    public ISupportViewBuilder AddValue(int value) => Add(value);

    public ISupportViewBuilder AddValue(string? value) => Add(value);

    public ISupportViewBuilder AddValue(long value) => Add(value);

    public ISupportViewBuilder AddValue(DateTime value) => Add(value);

    public ISupportViewBuilder AddKeyValueRow(string key, object value)
    {
        table.AddKeyValueRow(key, value);
        return this;
    }

    /// <summary>Ends the table and gives its bytes; called once.</summary>
    public byte[] GetData()
    {
        table.End();
        streamWriter.Flush();
        return memoryStream.ToArray();
    }

    public void Dispose() => streamWriter.Dispose();

    SupportViewBuilder Add(object? value)
    {
        table.AddValue(value);
        return this;
    }
}
