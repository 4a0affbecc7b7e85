namespace Corvel.Model.Battle.Ability;

/// <summary>Lets abilities and temporary effects answer what happens in the battle.</summary>
public interface IReactionSystem
{
    /// <summary>
    /// Whether anything listens to the trigger. Building a trigger's variables is dear: whoever fires it asks first
    /// and fires without an evaluator when nobody would read it.
    /// </summary>
    bool HasListeners(TriggerId triggerId);

    /// <summary>Whether anything listens to the trigger that can answer what happens to this fighter.</summary>
    bool HasListeners(TriggerId triggerId, IBattleEntity subject) => HasListeners(triggerId);

    /// <summary>
    /// An evaluator for the variables of one firing of the trigger. It knows all colours and kinds of matches, and of fighters
    /// it takes only the values that the listeners read.
    /// </summary>
    ExpressionEvaluator CreateEvaluator(TriggerId triggerId) =>
        new ExpressionEvaluator().AddEnum<FactionColor>().AddEnum<MatchType>();

    /// <summary>Runs the reactions to their end and removes the dead; true when any reaction ran.</summary>
    bool TriggerReaction(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context);

    /// <summary>As <see cref="TriggerReaction"/>, for a caller that removes the dead itself.</summary>
    bool TriggerReactionMidCascade(TriggerId triggerId, ExpressionEvaluator? triggerEvaluator, TriggerContext? context);

    void RegisterReactiveTemporaryEffect(
        IReactiveTemporaryEffect effect, IBattleEntity owner, TriggerId triggerId, string triggerRule);

    void UnregisterReactiveTemporaryEffect(TemporaryEffectId effectId, IBattleEntity owner, TriggerId triggerId);
}
