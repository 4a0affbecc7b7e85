/*
 * Sends pushes to players by public id, at once or at a later time, and cancels scheduled ones.
 */
namespace Brox.Sdk;

/// <summary>Push messages to other players' devices.</summary>
public interface ICommunicationService
{
    void SendPush(List<Guid> publicIds, string message, string androidTitle, int iosBadgeNumber);

    /// <summary>
    /// The scheduled time is in seconds, while a command context's Time is in milliseconds, so
    /// divide that by 1000 first.
    /// </summary>
    void SendPushScheduled(string requestId, List<Guid> publicIds, string message, string androidTitle,
        int iosBadgeNumber, long scheduledTimeEpochSeconds);

    void CancelPush(List<string> scheduledNotificationIds);
}
