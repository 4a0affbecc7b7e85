/*
 * Listens for damage to its owner and answers with true damage to those who dealt it. Adding the
 * effect registers it with the reaction system, which then calls ExecuteReaction; removing it
 * unregisters it. Each reaction that hurts somebody uses up one reflection. At zero the effect
 * stays registered but idle until the next update reports it for removal.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Hurts whoever damages the target, a number of times.</summary>
public sealed class ThornsTemporaryEffect(TemporaryEffectArguments arguments) : TemporaryEffect(arguments), IReactiveTemporaryEffect
{
    /// <summary>
    /// Limits the trigger to events in which the damaged entity is the owner itself.
    /// </summary>
    const string SelfDamagedTriggerCondition = "ReactionSource.LocalId == Source.LocalId";

    static readonly Expression ReceivedDamage = new("", "ReactionSource.ReceivedDamage");
    static readonly Expression TriggeredByGems = new("", AbilityVariables.TriggeredByGems);

    /// <summary>
    /// The owner's attack, tags and local id are needed later, so any other kind of target throws
    /// while the effect is being made.
    /// </summary>
    readonly EntityModel _owner = arguments.Target as EntityModel ?? throw new InvalidOperationException(
        $"TemporaryEffect {arguments.Id} can only be applied to {nameof(EntityModel)}, "
        + $"tried to apply to {arguments.Target.Id} of type {arguments.Target.GetType().Name}");

    readonly IReactionSystem _reactionSystem = arguments.ReactionSystem;
    readonly TemporaryEffectDamageTierHelper _damageTierHelper = new(arguments.MultiplierProvider, arguments.Id);
    int _reflectionsLeft = arguments.GetCount(nameof(AddTemporaryEffectDefinition.Arg1));

    protected override long Count => _reflectionsLeft;

    /// <summary>Divides the damage among all attackers, but only those still alive take their share.</summary>
    public void ExecuteReaction(
        TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, IAbilitySystemContext abilitySystemContext)
    {
        triggerEvaluator.ThrowIfNull(nameof(triggerEvaluator));
        abilitySystemContext.ThrowIfNull(nameof(abilitySystemContext));
        // The count can be 0 here between the last reflection and the next update. A hit that did
        // no damage is not answered and costs no reflection.
        if (!IsActive || (FixedPoint)Read(triggerEvaluator, ReceivedDamage) <= 0) return;
        var attackingEntities = abilitySystemContext.TriggerContext?.ActingEntities;
        attackingEntities.ThrowIfNull(nameof(attackingEntities));
        // Also keeps DamageAttackers from dividing by zero.
        if (attackingEntities.Count == 0) return;

        var histories = DamageAttackers(attackingEntities);
        // Happens when no attacker is alive any more; the reflection is then kept.
        if (histories.Count == 0) return;
        var triggeredByGems = (bool)Read(triggerEvaluator, TriggeredByGems);
        abilitySystemContext.AnimationQueue.Enqueue(new ThornsDamageResult(histories, _owner.LocalId, triggeredByGems));
        // Counted once per reaction, however many attackers were hurt, and before the receipt so
        // that it shows what is left.
        _reflectionsLeft--;
        abilitySystemContext.AnimationQueue.EnqueueUpdate(CreateReceipt());
    }

    /// <summary>Needed once more when the owner comes back from the dead, because death takes its listeners.</summary>
    internal void ListenForDamage() => _reactionSystem.RegisterReactiveTemporaryEffect(
        this, Target, TriggerId.EntityDamaged, SelfDamagedTriggerCondition);

    protected override void OnAddedInternal() => ListenForDamage();

    /// <summary>
    /// Finds the registration by id, target and trigger, so these must match what ListenForDamage
    /// registered.
    /// </summary>
    protected override void OnRemovedInternal() =>
        _reactionSystem.UnregisterReactiveTemporaryEffect(Id, Target, TriggerId.EntityDamaged);

    protected override void AlterCount(int alteration) => _reflectionsLeft += alteration;

    /// <summary>
    /// Throws on a missing variable and names it, so that a wrongly built evaluator is not read as
    /// no damage.
    /// </summary>
    static Value Read(ExpressionEvaluator evaluator, Expression variable) =>
        evaluator.IsVariableDefined(variable.ExpressionString)
            ? evaluator.EvaluateValue(variable)
            : throw new InvalidOperationException("Cannot execute Thorns' reaction, "
                + $"variable {variable.ExpressionString} is not defined in the ExpressionEvaluator");

    List<TrueDamageHistory> DamageAttackers(IReadOnlyList<IBattleEntity> attackers)
    {
        // The tier follows the owner's tags, not the attackers'. With attack 30, multiplier 0.5
        // and 3 attackers each share is 5; if one is dead, the other two still take 5 each.
        var damage = FixedPoint.Round(
            _owner.Attack * _damageTierHelper.GetHighestTierMultiplierForTags(_owner.Tags) / attackers.Count);
        var histories = new List<TrueDamageHistory>(attackers.Count);
        for (var i = 0; i < attackers.Count; i++)
        {
            // Checked just before each hit, so a dead attacker is skipped and leaves no history.
            if (attackers[i].IsAlive) histories.Add(attackers[i].ReceiveTrueDamage(damage));
        }
        return histories;
    }
}
