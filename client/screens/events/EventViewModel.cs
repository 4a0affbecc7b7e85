namespace Corvel.UI.Events;

/// <summary>One event of the fair: a banner and, where there are any, its tasks.</summary>
/// <param name="quest">None for events without tasks.</param>
public sealed class EventViewModel(
    IEventHubItem item, EventQuestsViewModel? quest, PlayerModel player, ILocalizationProvider texts, ICommandPipeline commandPipeline) : IViewModel
{
    public IEventHubItem EventDefinition => item;

    public EventQuestsViewModel? Quest => quest;

    public bool IsSeen => player.Seen.IsSeen(item.Id, item.SeenType);

    public bool IsNew => !IsSeen;

    public string Title => texts.Get(item.EventHubTitleLocalizationKey!);

    public string Text => texts.Get(item.EventInfoPopupMessageKey ?? "TokenEvent.Text");

    public string BannerPath => item.BannerImageAddress ?? "";

    /// <summary>Some stay for ever.</summary>
    public bool HasEndTimer => item.EndDate > 0;

    /// <summary>What happens at its end, and when.</summary>
    [BindingUpdateInterval(1)]
    public string TimerText => !HasEndTimer ? ""
        : texts.Get(item.TimerEndsLocalizationKey!, TimerFormatter.GetFormattedText(TimeSpan.FromMilliseconds(item.EndDate - commandPipeline.Time), texts));

    /// <summary>It has begun, and has no tasks of its own.</summary>
    public bool IsOpen => quest is null && !item.IsTeaser;

    public bool IsTeaser => item.IsTeaser;

    /// <summary>The tasks that come back stand in the fair itself.</summary>
    public bool ShowsTasks => quest?.SelectedEventQuestData.IsRecurring == true;

    /// <summary>Those of a festival have a page of their own.</summary>
    public bool LeadsToTasks => quest is not null && !ShowsTasks;
}
