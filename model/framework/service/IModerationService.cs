namespace Brox.Sdk;

/// <summary>Has names and texts of players checked; the answer arrives later under the request id.</summary>
public interface IModerationService
{
    void CheckValue(ModerationValueType type, string value, string? language, long requestId);
}
