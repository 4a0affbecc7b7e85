/*
 * Writes a JSON object in which each view is a property holding an array of rows. AddView closes
 * the view before it and opens the next; rows and values go to one JsonTable, reused for all
 * views. Complete must come last, since it closes the last view and the object.
 */
namespace Orlend.Sdk.ModelFramework;

using System.Text;
using Newtonsoft.Json;

/// <summary>Turns the views of a shared model into compact JSON: one object with a table for each view.</summary>
public sealed class SharedModelViewBuilder : ISharedModelViewBuilder, IDisposable
{
    const int BufferSize = 1024;

    readonly StreamWriter _streamWriter;
    readonly JsonTextWriter _writer;
    readonly JsonTable _table;
    bool _viewStarted;

    /// <summary>The stream stays open when the builder is disposed.</summary>
    public SharedModelViewBuilder(Stream targetJsonStream)
    {
        _streamWriter = new StreamWriter(
            targetJsonStream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false), BufferSize, leaveOpen: true);
        // Both the builder and the table write through this one writer, so property names and rows
        // land in call order.
        _writer = new JsonTextWriter(_streamWriter);
        _table = new JsonTable(_writer);
        _writer.WriteStartObject();
    }

    public ISharedModelViewBuilder AddView(string viewName)
    {
        EndView();
        _writer.WritePropertyName(viewName);
        _table.Start();
        _viewStarted = true;
        return this;
    }

    public ISharedModelViewBuilder AddRow()
    {
        // A view must be open: inside an object the JSON writer refuses an array without a
        // property name.
        _table.AddRow();
        return this;
    }

    public ISharedModelViewBuilder AddValue(int value) => Add(value);

    public ISharedModelViewBuilder AddValue(string? value) => Add(value);

    public ISharedModelViewBuilder AddValue(long value) => Add(value);

    public ISharedModelViewBuilder AddValue(DateTime value) => Add(value);

    public ISharedModelViewBuilder AddKeyValueRow(string key, object value)
    {
        _table.AddKeyValueRow(key, value);
        return this;
    }

    public ISharedModelViewBuilder AddPlayerReference(Guid playerId) => Add(playerId);

    /// <summary>Ends the last view and writes everything to the stream; called once.</summary>
    public void Complete()
    {
        EndView();
        _writer.WriteEndObject();
        _streamWriter.Flush();
    }

    public void Dispose() => _streamWriter.Dispose();

    void EndView()
    {
        // Nothing is open before the first AddView, so a model without views gives an empty
        // object.
        if (_viewStarted) _table.End();
        _viewStarted = false;
    }

    SharedModelViewBuilder Add(object? value)
    {
        _table.AddValue(value);
        return this;
    }
}
