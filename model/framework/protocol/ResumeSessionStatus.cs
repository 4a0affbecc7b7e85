namespace Brox.Sdk.Communication;

/// <summary>How the service answers a returning session.</summary>
public enum ResumeSessionStatus : byte
{
    OK = 0,
    NotFound = 1,
    Failed = 2,
}
