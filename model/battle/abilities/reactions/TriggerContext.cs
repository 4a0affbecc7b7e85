namespace Corvel.Model.Battle.Ability;

/// <summary>Who caused the event that a reaction answers, and to whom it happened.</summary>
public sealed class TriggerContext(IReadOnlyList<IBattleEntity>? actingEntities, IBattleEntity? actionSubject)
{
    public IReadOnlyList<IBattleEntity>? ActingEntities { get; } = actingEntities;

    public IBattleEntity? ActionSubject { get; } = actionSubject;
}
