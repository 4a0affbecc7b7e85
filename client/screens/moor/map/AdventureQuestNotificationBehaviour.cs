namespace Corvel.UI.Adventure;

/// <summary>Tells in a few words what has happened on the land.</summary>
public sealed class AdventureQuestNotificationBehaviour : Component
{
    [Inject(optional: true)] NotificationBehaviour? _toast = null;
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] QuestNotificationStorage _notificationStorage = null!;

    public void ShowQuestStartedNotification() => Show("Adventure.Notification.QuestStarted");

    /// <summary>Each quest is announced once, and all that are new together.</summary>
    public void ShowQuestsClaimableNotification(IEnumerable<CampaignQuestProgress> claimableQuests)
    {
        if (_notificationStorage.RegisterNotificationShownForQuests(claimableQuests.Select(static quest => quest.Id)))
            Show("Adventure.Notification.QuestCompleted");
    }

    public void Show(string textKey, params object[] values)
    {
        _toast?.Show(_localizationProvider.Get(textKey, values));
        AudioComponentBase.PlaySound("SFX_Toast");
    }
}
