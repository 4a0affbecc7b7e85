namespace Orlend.Sdk.Pipeline;

using System.Globalization;
using System.Text;
using System.Xml;

/// <summary>
/// Writes every request into an XML file, for those who hunt a fault. It changes nothing, and no token ever gets in.
/// </summary>
public sealed class CommandPipelineRecorder : ICommandPipelineFilter, IDisposable
{
    readonly XmlTextWriter _writer;
    IPipelineOptions _options = null!;

    public CommandPipelineRecorder(Stream recordingOutput, long startTime)
    {
        _writer = new(new StreamWriter(recordingOutput)) { Formatting = Formatting.Indented };
        _writer.WriteStartElement("Recording");
        Attribute("Time", startTime);
    }

    public void Setup(IPipelineOptions options) => _options = options;

    public byte[]? CreateSession(byte[]? deviceToken)
    {
        _writer.WriteStartElement("CreateSession");
        _writer.WriteStartElement("PipelineOptions");
        Attribute("ServerEndPoint", _options.ServerEndpoint);
        Attribute("ServerPort", _options.ServerPort);
        Attribute("GameCode", _options.GameCode);
        Attribute("GameVersion", _options.GameVersion);
        Attribute("DeviceModel", _options.DeviceModel);
        Attribute("DeviceOperatingSystem", _options.DeviceOperatingSystem);
        foreach (var name in _options.ExternalServiceNames)
            _writer.WriteElementString("ExternalServiceName", name);
        _writer.WriteEndElement();
        End();
        return deviceToken;
    }

    public void FilterCommand(CommandBuilder builder)
    {
        Begin("Command", builder);
        var command = _options.Serializer.DeserializeWithType(builder.CommandPayload)!;
        Attribute("Type", command.GetType().FullName);
        _writer.WriteCData(Encoding.UTF8.GetString(_options.Serializer.Serialize(command)));
        End();
    }

    public void FilterContentLoad(ContentLoadBuilder builder)
    {
        Begin("LoadContent", builder);
        Attribute("ClientOnly", builder.LoadType == PlatformCommand.LoadContentClientOnly);
        Attribute("DefinitionType", builder.Request.Type);
        Attribute("Path", builder.Request.Path);
        Attribute("TransactionId", builder.TransactionId);
        End();
    }

    public void FilterModelLoad(ModelLoadBuilder builder)
    {
        Begin("LoadModel", builder);
        Attribute("Id", builder.ModelId);
        Attribute("Checksum", Convert.ToHexStringLower(builder.Checksum ?? []));
        End();
    }

    public void FilterDiscovery(DiscoveryBuilder builder)
    {
        Begin("Discover", builder);
        Attribute("QueryName", builder.QueryName);
        Attribute("TypeName", builder.TypeName);
        Attribute("DiscoveryType", builder.Request.Type);
        Attribute("DiscoveryPath", builder.Request.Path);
        Attribute("TransactionId", builder.TransactionId);
        if (builder.Params.Count > 0)
        {
            _writer.WriteStartElement("Parameter");
            foreach (var (key, value) in builder.Params)
                _writer.WriteElementString(XmlConvert.EncodeLocalName(key), $"[{key}, {value}]");
            _writer.WriteEndElement();
        }
        End();
    }

    public void FilterGetDiscoverable(GetDiscoverableBuilder builder)
    {
        Begin("GetDiscoverable", builder);
        Attribute("DiscoveryType", builder.Request.Type);
        Attribute("DiscoveryPath", builder.Request.Path);
        Attribute("TransactionId", builder.TransactionId);
        foreach (var id in builder.Ids)
            _writer.WriteElementString("Id", id);
        End();
    }

    public void FilterIncomingSharedModel(ModelWrapper model)
    {
        _writer.WriteStartElement("IncomingSharedModel");
        Attribute("Id", model.Id);
        if (model.Payload.Length > 0)
        {
            Attribute("Type", _options.Serializer.ExtractType(model.Payload).FullName);
            _writer.WriteCData(Encoding.UTF8.GetString(_options.Serializer.ExtractPayload(model.Payload)));
        }
        _writer.WriteEndElement();
    }

    public void Dispose()
    {
        _writer.WriteEndElement();
        _writer.Close();
    }

    void Begin(string element, CommandPipelineBuilderBase builder)
    {
        _writer.WriteStartElement(element);
        Attribute("Sequence", builder.SequenceNumber);
        Attribute("Time", builder.Time);
    }

    void End()
    {
        _writer.WriteEndElement();
        _writer.Flush();
    }

    void Attribute(string name, object? value) =>
        _writer.WriteAttributeString(name, Convert.ToString(value, CultureInfo.InvariantCulture));
}
