namespace Brox.Sdk.Communication;

/// <summary>How the service answers a request for a session.</summary>
public enum CreateSessionStatus : byte
{
    OK = 0,
    PlayerNotFound = 1,
    BadRequest = 2,
    InternalServerError = 3,
    DeviceTokenCreated = 4,
    UpgradeRequired = 5,
    ReconnectRequired = 6,
    PlayerBanned = 7,
    Maintenance = 255,
}
