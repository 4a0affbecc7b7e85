namespace Orlend.Sdk.Pipeline;

/// <summary>Receives one whole message; it may be called on any thread.</summary>
public delegate void PipelineTransportDataDelegate(byte[] data);

/// <summary>Receives the text of a failure; it may be called on any thread.</summary>
public delegate void PipelineTransportErrorDelegate(string error);

/// <summary>Carries frames between the pipeline and a game service, or what stands in for one.</summary>
public interface ICommandPipelineTransport
{
    long BytesSent { get; }

    long BytesReceived { get; }

    /// <summary>When data last went in or out, complete messages or not.</summary>
    NetworkTransportStatistics Statistics { get; }

    void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError);

    /// <summary>Starts to connect; whatever comes of it reaches the two callbacks.</summary>
    void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken);

    void Close();

    void Send(byte[] data);
}
