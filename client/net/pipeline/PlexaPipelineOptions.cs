namespace Orlend.Sdk.Pipeline;

using System.Globalization;
using System.IO.Compression;

/// <summary>The options of the game's own client; the device describes itself.</summary>
public sealed class PlexaPipelineOptions : IPipelineOptions
{
    const string NotEmpty = "Value may not be null or empty string";

    readonly List<string> _externalServiceNames = [];

    public PlexaPipelineOptions(
        string gameCode, string gameVersion, string serverEndpoint, uint serverPort, string serverLocalPath, ISerializer serializer)
    {
        if (string.IsNullOrEmpty(gameCode)) throw new ArgumentException(NotEmpty, nameof(gameCode));
        if (string.IsNullOrEmpty(gameVersion)) throw new ArgumentException(NotEmpty, nameof(gameVersion));
        if (string.IsNullOrEmpty(serverEndpoint)) throw new ArgumentException(NotEmpty, nameof(serverEndpoint));
        if (serverPort is 0 or > ushort.MaxValue)
            throw new ArgumentException("Value must be between 1 and 65535", nameof(serverPort));

        (GameCode, GameVersion, ServerEndpoint) = (gameCode, gameVersion, serverEndpoint);
        (ServerPort, ServerLocalPath, Serializer) = (serverPort, serverLocalPath, serializer);
    }

    public string ServerEndpoint { get; }
    public uint ServerPort { get; }
    public string ServerLocalPath { get; }
    public string GameCode { get; }
    public string GameVersion { get; }
    public ISerializer Serializer { get; }
    public string? ClientVersion { get; } = AppInfo.Version;
    public string? DeviceModel { get; } = Device.Model;
    public string? DeviceLanguage { get; } = Device.SystemLanguage;
    public string? DeviceOperatingSystem { get; } = Device.OperatingSystem;
    public string? GraphicsDeviceName { get; } = Device.GraphicsName;
    public string? GraphicsMemory { get; } = Number(Device.GraphicsMemoryMegabytes);
    public string? GraphicsShaderLevel { get; } = Number(Device.GraphicsShaderLevel);
    public string? ScreenWidth { get; } = Number(Device.ScreenWidth);
    public string? ScreenHeight { get; } = Number(Device.ScreenHeight);
    public string? SystemMemory { get; } = Number(Device.SystemMemoryMegabytes);
    public string? DeviceCountryCode { get; private set; }
    public string? ConnectionType { get; private set; }
    public string? AdvertisingIdentifier { get; private set; }
    public uint? AckIncomingCommandPeriod { get; private set; }
    public bool AutoRecreateSessionOnResume { get; private set; }
    public string[] ExternalServiceNames => [.. _externalServiceNames];
    public bool UseInternalUpdating => false;

    public PlexaPipelineOptions WithExternalService(string serviceName)
    {
        _externalServiceNames.Add(serviceName);
        return this;
    }

    public PlexaPipelineOptions WithCountryCode(string countryCode)
    {
        DeviceCountryCode = countryCode;
        return this;
    }

    public PlexaPipelineOptions WithConnectionType(string connectionType)
    {
        ConnectionType = connectionType;
        return this;
    }

    public PlexaPipelineOptions WithAdvertisingIdentifier(string advertisingIdentifier)
    {
        AdvertisingIdentifier = advertisingIdentifier;
        return this;
    }

    public PlexaPipelineOptions WithAckIncomingPeriod(uint period)
    {
        AckIncomingCommandPeriod = period;
        return this;
    }

    public PlexaPipelineOptions WithAutoRecreateSessionOnResume(bool autoRecreateSessionOnResume)
    {
        AutoRecreateSessionOnResume = autoRecreateSessionOnResume;
        return this;
    }

    public Stream GetGZipDecompressStream(Stream compressed) => new GZipStream(compressed, CompressionMode.Decompress);

    static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
