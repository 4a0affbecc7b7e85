namespace Corvel.Model.Ged.Events;

/// <summary>An event of quests as players meet it.</summary>
public readonly struct EventQuestData(EventQuestsDefinition definition) : IEquatable<EventQuestData>
{
    public EventQuestsDefinition Definition { get; } = definition;

    public string Id => Definition.Id;

    public bool IsRecurring => Definition.RecurringType != ProductRecurringType.NotRecurring;

    public bool HasTimer => IsRecurring || Definition.EndDate != 0;

    public bool HasFinalReward => Definition.Rewards is not null;

    public string TimerTextLocalizationId => IsRecurring ? "Generic.Label.Timer.Reset" : "Generic.Label.Expiration";

    public string TargetBattlePass => Definition.TargetBattlePass;

    public IReadOnlyList<string> TaskPoolIds => Definition.TaskPools;

    public int TotalTasks => Definition.TotalTasks;

    public bool HasExpired(long time) => Definition.EndDate != 0 && Definition.EndDate < time;

    public bool Equals(EventQuestData other) => ReferenceEquals(Definition, other.Definition);

    public override bool Equals(object? obj) => obj is EventQuestData other && Equals(other);

    public override int GetHashCode() => Definition.GetHashCode();

    public static bool operator ==(EventQuestData left, EventQuestData right) => left.Equals(right);

    public static bool operator !=(EventQuestData left, EventQuestData right) => !left.Equals(right);
}
