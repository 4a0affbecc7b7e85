namespace Orlend.Sdk.Pipeline;

/// <summary>Which part of the road to the service failed.</summary>
public enum SdkTransportError
{
    Connection = 0,
    CreateSession = 1,
    ExecuteCommand = 2,
    ForcedDisconnect = 3,
    ClientDisconnect = 4,
    Unknown = 5,
}
