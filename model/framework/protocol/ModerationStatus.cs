namespace Brox.Sdk.Communication;

/// <summary>The verdict of the moderation service.</summary>
public enum ModerationStatus : byte
{
    Unknown = 0,
    Pass = 1,
    Fail = 2,
    Timeout = 3,
    TooManyRequests = 4,
    Error = 5,
    Disabled = 6,
}
