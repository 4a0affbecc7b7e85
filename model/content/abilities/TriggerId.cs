/*
 * Numbers the events that a trigger can name; None is zero, so a trigger whose id was not set
 * counts as having no event.
 */
namespace Corvel.Model.Ged.Ability;

/// <summary>The battle events that reactive abilities answer.</summary>
public enum TriggerId
{
    None = 0,
    PlayerTurnStarted = 1,
    MatchCreated = 10,
    PlayerTurnEnded = 100,
    EnemyTurnStarted = 101,
    EnemyWaveStarted = 150,
    EnemyTurnEnded = 200,
    EntityDamaged = 301,
    EntityHealed = 302,
    ActionTimerChanged = 303,
    EnemySummoned = 304,
    TemporaryEffectChanged = 310,
    ActivatedAbilityExecuted = 350,
}
