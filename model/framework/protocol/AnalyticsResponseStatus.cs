namespace Brox.Sdk.Communication;

/// <summary>How the analytics service answers.</summary>
public enum AnalyticsResponseStatus : byte
{
    Unknown = 0,
    OK = 1,
    Timeout = 2,
    TooManyRequests = 3,
    Error = 4,
    Disabled = 5,
}
