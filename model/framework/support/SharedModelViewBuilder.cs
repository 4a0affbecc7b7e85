namespace Orlend.Sdk.ModelFramework;

using System.Text;
using Newtonsoft.Json;

/// <summary>Turns the views of a shared model into compact JSON: one object with a table for each view.</summary>
public sealed class SharedModelViewBuilder : ISharedModelViewBuilder, IDisposable
{
    const int c_BufferSize = 1024;

    readonly StreamWriter streamWriter;
    readonly JsonTextWriter writer;
    readonly JsonTable table;
    bool viewStarted;

    /// <summary>The stream stays open when the builder is disposed.</summary>
    public SharedModelViewBuilder(Stream targetJsonStream)
    {
        streamWriter = new StreamWriter(
            targetJsonStream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false), c_BufferSize, leaveOpen: true);
        writer = new JsonTextWriter(streamWriter);
        table = new JsonTable(writer);
        writer.WriteStartObject();
    }

    public ISharedModelViewBuilder AddView(string viewName)
    {
        EndView();
        writer.WritePropertyName(viewName);
        table.Start();
        viewStarted = true;
        return this;
    }

    public ISharedModelViewBuilder AddRow()
    {
        table.AddRow();
        return this;
    }

    public ISharedModelViewBuilder AddValue(int value) => Add(value);

    public ISharedModelViewBuilder AddValue(string? value) => Add(value);

    public ISharedModelViewBuilder AddValue(long value) => Add(value);

    public ISharedModelViewBuilder AddValue(DateTime value) => Add(value);

    public ISharedModelViewBuilder AddKeyValueRow(string key, object value)
    {
        table.AddKeyValueRow(key, value);
        return this;
    }

    public ISharedModelViewBuilder AddPlayerReference(Guid playerId) => Add(playerId);

    /// <summary>Ends the last view and writes everything to the stream; called once.</summary>
    public void Complete()
    {
        EndView();
        writer.WriteEndObject();
        streamWriter.Flush();
    }

    public void Dispose() => streamWriter.Dispose();

    void EndView()
    {
        if (viewStarted)
            table.End();
        viewStarted = false;
    }

    SharedModelViewBuilder Add(object? value)
    {
        table.AddValue(value);
        return this;
    }
}
