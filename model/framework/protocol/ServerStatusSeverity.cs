namespace Brox.Sdk.Communication;

/// <summary>How much a server status matters; an error ends the session.</summary>
public enum ServerStatusSeverity : byte
{
    Info = 0,
    Warning = 1,
    Error = 2,
}
