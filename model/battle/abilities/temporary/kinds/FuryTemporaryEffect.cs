/*
 * Raises the repetition count of an enemy's basic ability by the effect's own count and lowers it
 * again on removal. Updates leave the count alone, so the effect ends only by force.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Makes an enemy repeat its basic ability until something takes the effect off.</summary>
public sealed class FuryTemporaryEffect(TemporaryEffectArguments arguments) : TemporaryEffect(arguments)
{
    /// <summary>
    /// Other targets throw here, while the effect is being made and before anything has changed.
    /// </summary>
    readonly EnemyBattleModel _enemy = arguments.Target as EnemyBattleModel ?? throw new InvalidOperationException(
        $"TemporaryEffect {arguments.Id} can only be applied to enemies, "
        + $"tried to apply to id {arguments.Target.Id} of type {arguments.Target.GetType().Name}");

    int _repetitions = arguments.GetCount("repetitionCountAlteration");

    protected override long Count => _repetitions;

    public override void OnRemoved(IAbilityAnimationQueue animationQueue, bool forceRemoved)
    {
        if (!forceRemoved)
        {
            throw new ArgumentException(
                "forceRemoved was false even though unlimited temporary effects cannot expire on their own.");
        }
        base.OnRemoved(animationQueue, forceRemoved);
    }

    protected override void OnAddedInternal() => _enemy.AlterBasicAbilityRepetitionCount(_repetitions);

    /// <summary>
    /// Takes back the current count, not the first one: added with 2 and altered by 1, the enemy
    /// gets 3 and loses 3.
    /// </summary>
    protected override void OnRemovedInternal() => _enemy.AlterBasicAbilityRepetitionCount(-_repetitions);

    protected override void AlterCount(int alteration)
    {
        // The enemy and the field must change by the same amount, or removal would leave a
        // remainder behind.
        _enemy.AlterBasicAbilityRepetitionCount(alteration);
        _repetitions += alteration;
    }
}
