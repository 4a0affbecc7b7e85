/*
 * Wraps a quest definition without copying it and derives from it what a player sees of its timer,
 * expiry and reward.
 */
namespace Corvel.Model.Ged.Events;

/// <summary>An event of quests as players meet it.</summary>
public readonly record struct EventQuestData(EventQuestsDefinition Definition)
{
    public string Id => Definition.Id;

    public bool IsRecurring => Definition.RecurringType != ProductRecurringType.NotRecurring;

    /// <summary>
    /// A recurring event has a timer even without an end date.
    /// </summary>
    public bool HasTimer => IsRecurring || Definition.EndDate != 0;

    public bool HasFinalReward => Definition.Rewards is not null;

    public string TimerTextLocalizationId => IsRecurring ? "Generic.Label.Timer.Reset" : "Generic.Label.Expiration";

    public string TargetBattlePass => Definition.TargetBattlePass;

    public IReadOnlyList<string> TaskPoolIds => Definition.TaskPools;

    public int TotalTasks => Definition.TotalTasks;

    /// <summary>
    /// The end moment itself still counts as open: with an end of 1000, time 1000 gives false and
    /// 1001 gives true.
    /// </summary>
    public bool HasExpired(long time) => Definition.EndDate != 0 && Definition.EndDate < time;
}
