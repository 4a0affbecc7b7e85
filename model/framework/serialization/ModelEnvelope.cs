namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// A saved model: its type, the version of its data and its typed payload. Bytes without an envelope come from the
/// first versions of the game and count as legacy data.
/// </summary>
public sealed class ModelEnvelope
{
    const string LegacyVersion = "0.0.0";
    const byte CurrentEnvelopeVersion = 0;
    const int HeaderMaxSize = 200;
    const int MagicOffset = 5;

    static readonly byte[] LeadingBytes = "Brox"u8.ToArray();

    public string ModelVersion { get; set; } = LegacyVersion;

    public Type? ModelType { get; set; }

    public byte[] Payload { get; set; } = [];

    public bool IsLegacyData { get; set; }

    public static byte[] Save(Type modelType, string version, byte[] data)
    {
        using var builder = BroxMessageBuilder.Package(data.Length + HeaderMaxSize);
        return builder
            .WriteRaw(LeadingBytes, 0, LeadingBytes.Length)
            .Write(CurrentEnvelopeVersion)
            .Write(modelType.FullName!)
            .Write(version)
            .Write(data)
            .BuildCopy();
    }

    public byte[] Save() => Save(
        ModelType ?? throw new InvalidOperationException("An envelope without a model type cannot be saved."), ModelVersion, Payload);

    /// <summary>Legacy data is given the default type.</summary>
    public static ModelEnvelope Load(byte[]? data, Type? defaultType)
    {
        // Too short for magic and version: what an ancient save could be, the reader of its payload decides.
        if (data is null || data.Length <= MagicOffset + LeadingBytes.Length
            || !data.AsSpan(MagicOffset).StartsWith(LeadingBytes))
            return LoadLegacyData(data ?? [], defaultType);

        var reader = new BroxMessageReader(data);
        reader.ReadBytesCopy(LeadingBytes.Length);
        var envelopeVersion = reader.ReadByte();
        if (envelopeVersion != CurrentEnvelopeVersion)
            throw new NewerDataException($"Unknown envelope version {envelopeVersion}");
        return new()
        {
            ModelType = SdkTypeResolver.Resolve(reader.ReadString()),
            ModelVersion = reader.ReadString(),
            Payload = reader.ReadBytesCopy(),
        };
    }

    public static ModelEnvelope LoadLegacyData(byte[] data, Type? defaultType) =>
        new() { ModelType = defaultType, Payload = data, IsLegacyData = true };

    public override string ToString() =>
        ModelType is null ? "ModelEnvelope (empty)" : $"ModelEnvelope ({ModelType.FullName} version {ModelVersion})";
}
