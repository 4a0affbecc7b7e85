namespace Brox.Sdk;

/// <summary>A value about the player that the game service can compute.</summary>
public enum AnalyticsValueType : byte
{
    Unknown = 0,
    Pltv = 1,
}
