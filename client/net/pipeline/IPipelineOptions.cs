namespace Orlend.Sdk.Pipeline;

/// <summary>Where the game service is, which game this is and on what device it runs.</summary>
public interface IPipelineOptions
{
    string ServerEndpoint { get; }
    uint ServerPort { get; }
    string ServerLocalPath { get; }
    string GameCode { get; }
    string GameVersion { get; }
    string? ClientVersion { get; }
    string? DeviceModel { get; }
    string? DeviceLanguage { get; }
    string? DeviceCountryCode { get; }
    string? GraphicsDeviceName { get; }
    string? GraphicsMemory { get; }
    string? ScreenWidth { get; }
    string? ScreenHeight { get; }
    string? SystemMemory { get; }
    string? ConnectionType { get; }
    string? DeviceOperatingSystem { get; }
    string? AdvertisingIdentifier { get; }
    string[] ExternalServiceNames { get; }
    string? GraphicsShaderLevel { get; }
    ISerializer Serializer { get; }

    Stream GetGZipDecompressStream(Stream compressed);

    /// <summary>Every so many numbered messages one is acknowledged; none for the pipeline's own choice.</summary>
    uint? AckIncomingCommandPeriod { get; }

    /// <summary>Handles messages as they come instead of waiting for a host that calls Update.</summary>
    bool UseInternalUpdating { get; }

    bool AutoRecreateSessionOnResume { get; }
}
