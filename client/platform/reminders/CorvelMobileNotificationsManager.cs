/*
 * Schedules reminders from the player's state for the resource generator, timed quests and the
 * portal, and reports to analytics when one was followed. Initialize comes first: it sets the
 * clock of Reminders, drops what is pending and schedules afresh. Afterwards the three public
 * Schedule methods can be called one by one as the state changes; each does nothing unless both
 * notifications and its own feature are unlocked.
 */
namespace Corvel.Common;

using System.Globalization;

/// <summary>
/// Tells the system when the player should be called back: the wireless is full, somebody is back from an errand, the gate is
/// open. Whoever follows such a call is counted.
/// </summary>
public sealed class CorvelMobileNotificationsManager : Component
{
    const string ResourceGenerator = "ResourceGeneratorNotification", Portal = "PortalNotification", BountyBoard = "BountyBoardNotification";

    /// <summary>
    /// Ends of the quests that got a reminder, in milliseconds of the pipeline's time. A quest
    /// passed over for the cooldown is not added.
    /// </summary>
    readonly List<long> _bountyTimes = [];

    [Inject] CommandPipeline _pipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ILocalizationProvider _texts = null!;
    [Inject] IClientAnalyticsManager _analytics = null!;
    [Inject] ILoggingService _log = null!;

    static Reminders Reminders => Reminders.Current;

    IConfigProvider Config => _pipeline.GetConfigProvider();

    /// <summary>Whatever was due when the game was last closed is scheduled anew.</summary>
    public void Initialize(TimeProvider clock)
    {
        Reminders.Clock = clock;
        // Has to stand before the scheduling, or the new reminders would be cancelled too.
        Reminders.CancelAll();
        ScheduleResourceGeneratorNotification();
        // Index counts the inactive quests as well, so the slot is the quest's place in the whole
        // list. Without a board the list is empty.
        foreach (var (slot, quest) in (_player.BulletinBoardModel?.Quests ?? []).Index())
            if (quest is { QuestState: QuestState.Active }) ScheduleBountyBoardNotification(quest, slot);
        SchedulePortalNotification();
    }

    public void ScheduleResourceGeneratorNotification()
    {
        if (!CanRemind(FeatureUnlock.ResourceGenerator)) return;
        var name = Config.GetBasicGeneratorName();
        if (_player.ResourceGenerator.GetGenerators().FirstOrDefault(generator => generator.Name == name) is not { } generator)
            return;
        var duration = TimeSpan.FromMinutes(_pipeline.GetGameData().GetResourceGeneratorDefinition(name, generator.Level)!.DurationInMinutes);
        // What is left until the generator is full: with a claim 10 minutes ago and a duration of
        // 60, -10 + 60 gives 50 minutes. With a claim 90 minutes ago it gives -30, and the
        // configured delay takes over.
        var wait = TimeSpan.FromMilliseconds(generator.ClaimTimestamp - _pipeline.Time) + duration;
        // Full already, and the player knows it: there is no hurry.
        if (wait <= TimeSpan.Zero) wait = GetMinutes("Notifications.ResourceGenerator.FullReminderDelayInMinutes");
        Schedule(ResourceGenerator, ResourceGenerator, wait + DrawOffset());
    }

    /// <summary>Of errands that end soon after each other, the first one calls for all.</summary>
    public void ScheduleBountyBoardNotification(ITimedQuest quest, int slot)
    {
        if (!CanRemind(FeatureUnlock.BulletinBoard) || quest.Timer is not { } timer) return;
        var (now, cooldown) = (_pipeline.Time, GetMinutes("MobileNotifications.BountyBoardNotificationCooldown").TotalMilliseconds);
        // An absolute time, because it is compared with ends noted in earlier calls, when the time
        // left was counted from another moment.
        var end = now + timer.TimeLeft(now);
        // With a cooldown of 10 minutes and a reminder at minute 60, an end at 65 is passed over.
        // One at 72 is scheduled, as it is measured from 60 and not from 65.
        if (_bountyTimes.Exists(time => Math.Abs(end - time) < cooldown)) return;
        Schedule($"{BountyBoard}_Slot{slot}", BountyBoard, TimeSpan.FromMilliseconds(end - now));
        _bountyTimes.Add(end);
    }

    public void SchedulePortalNotification()
    {
        if (!CanRemind(FeatureUnlock.Portal)) return;
        var state = _player.SolvePortalScheduleState(_pipeline.ContentManager!, _pipeline.Time, out var wait);
        // Stands before the check of the state, so that no old reminder remains when there is
        // nothing to wait for now.
        Reminders.Cancel(Portal);
        // The range of the wait applies to all three states. It also keeps long.MaxValue from
        // FromMilliseconds, which would overflow on it.
        if (state is PortalScheduleState.OnCooldown or PortalScheduleState.Continuable or PortalScheduleState.ScheduledPortalStartable && wait is >= 0 and < long.MaxValue)
            Schedule(Portal, Portal, TimeSpan.FromMilliseconds(wait) + DrawOffset());
    }

    protected override void OnAppFocus(bool focused)
    {
        // TakeFollowed stands last, so it is called only when focus is gained and analytics is
        // there to take the report.
        if (!focused || _analytics is null || Reminders.TakeFollowed() is not { } followed) return;
        // Cuts off the slot, so BountyBoardNotification_Slot2 is counted as
        // BountyBoardNotification. An id without an underscore stays whole.
        var name = followed.Id.Split('_')[0];
        _log.Info(() => "Notification clicked analytics sent for event " + name);
        _analytics.CreateEvent(ClientAnalyticsEventType.MobileNotification)
            .AddProperty(ClientAnalyticsProperty.MobileNotificationId, name)
            .AddProperty(ClientAnalyticsProperty.Status, "Clicked")
            .AddProperty(ClientAnalyticsProperty.NotificationScheduledTime, followed.Time.UtcDateTime.ToString("o", CultureInfo.InvariantCulture))
            .Send();
    }

    void Schedule(string id, string texts, TimeSpan wait)
    {
        _log.Debug(() => $"{id} comes in {wait}");
        Reminders.Schedule(id, $"{_texts.Get(texts + ".Title")}. {_texts.Get(texts + ".Description")}", wait);
    }

    bool CanRemind(FeatureUnlock feature) => _player.IsFeatureUnlocked(FeatureUnlock.LocalNotifications) && _player.IsFeatureUnlocked(feature);

    TimeSpan GetMinutes(string setting) => TimeSpan.FromMinutes(Config.GetConfig<long>(setting));

    /// <summary>Whole minutes: not everybody comes at once.</summary>
    TimeSpan DrawOffset()
    {
        // The setting is a time span such as "00:30:00"; a bare "30" would be read as 30 days.
        // Next excludes its upper bound, so half an hour gives 0 to 29 minutes, and less than a
        // minute gives 0.
        var range = (int)TimeSpan.Parse(Config.GetConfig<string>("MobileNotifications.ScheduleRandomOffset"), CultureInfo.InvariantCulture).TotalMinutes;
        return TimeSpan.FromMinutes(Random.Shared.Next(range));
    }
}
