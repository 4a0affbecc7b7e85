namespace Brox.Sdk;

/// <summary>Where a session writes its models.</summary>
public interface ISaveContext
{
    ILoggingService LoggingService { get; }

    /// <summary>Stores the primary model.</summary>
    void SaveModel(byte[] data);

    void SaveModel(string id, byte[] data);
}
