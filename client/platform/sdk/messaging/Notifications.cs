namespace Lumora.Games.Messaging.Notifications;

/// <summary>Tells the platform where messages reach the player, and what became of them.</summary>
public interface INotificationsApi
{
    void RegisterNotificationToken(string token);

    void HandleNotificationEvent(NotificationEvent notificationEvent, string jsonData);
}

public enum NotificationEvent
{
    Received = 0,
    Presented = 1,
    Acknowledged = 2,
    Dismissed = 3,
    Ignored = 4,
    Scheduled = 5,
}

public sealed class NoOpNotificationsApi : INotificationsApi
{
    public void RegisterNotificationToken(string token)
    {
    }

    public void HandleNotificationEvent(NotificationEvent notificationEvent, string jsonData)
    {
    }
}
