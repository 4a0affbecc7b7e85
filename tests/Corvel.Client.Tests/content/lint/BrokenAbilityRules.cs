/*
 * Tries each condition of each ability with an evaluator that knows only the names of that place,
 * and reports those that throw. FindRules pairs every text with its evaluator: one for the event
 * of the trigger, one for effect groups and one for the choice of targets. Whether the answer is
 * true or false does not matter.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Do the conditions of abilities ask only for what is known when they are asked?</summary>
sealed class BrokenAbilityRules : IContentCheck
{
    /// <summary>
    /// The cast belongs to the trial: an answer that cannot be cast to bool is a mistake too.
    /// </summary>
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content["AbilityDefinition"]
        from rule in FindRules(((AbilityDefinition)record.Read).Effects)
        let fault = Record.Exception(() => (bool)rule.Evaluator.EvaluateValue(rule.Text))
        where fault is not null
        select record.Mistake($"\"{rule.Text}\" cannot be answered there: {fault.Message}", "Use only what this event, or a group of effects, knows");

    static IEnumerable<(string Text, ExpressionEvaluator Evaluator)> FindRules(AbilityEffects effects)
    {
        var trigger = effects.TriggerDefinition;
        // An event without an entry in OfEvents gets a default set of names; Source.LocalId is set
        // for every trigger.
        if (!string.IsNullOrEmpty(trigger.TriggerCondition))
            yield return (trigger.TriggerCondition, RuleNames.OfEvents.GetValueOrDefault(trigger.TriggerId, new()).CreateTrial().SetVariable("Source.LocalId", ""));
        foreach (var group in effects.EffectGroups)
        {
            if (!string.IsNullOrEmpty(group.Condition))
                yield return (group.Condition, RuleNames.OfGroups.CreateTrial());
            foreach (var preferred in group.TargetFilterPriorityExpressions)
                yield return (preferred, RuleNames.OfTargets.CreateTrial());
        }
    }
}
