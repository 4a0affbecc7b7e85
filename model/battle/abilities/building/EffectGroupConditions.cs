/*
 * Decides whether a group may run by evaluating its condition against the battle as it stands.
 * IsSatisfied finds or builds the rule and its evaluator by the condition's text, fills in the
 * owner and the last target, then evaluates. Groups with the same text share an evaluator, so the
 * values must be set again before each evaluation.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>The conditions of all effect groups of a battle: the same ones stand in many abilities.</summary>
public sealed class EffectGroupConditions
{
    readonly Dictionary<string, (Expression Rule, ExpressionEvaluator Evaluator)> _evaluators = [];

    /// <summary>A condition may name the ability's owner and whatever the execution targeted last.</summary>
    public bool IsSatisfied(string condition, IBattleEntity source, IAbilityContext context)
    {
        if (!_evaluators.TryGetValue(condition, out var known))
        {
            var rule = BattleRules.Get(condition);
            _evaluators.Add(condition, known = (rule, new KnownRulesEvaluator(new NamesRead(rule))));
        }
        known.Evaluator.SetVariable(source, AbilityVariables.SourceFormat);
        AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(
            source, known.Evaluator, AbilityVariables.SourceFormat);
        AddContextVariables(context, known.Evaluator);

        var result = known.Evaluator.EvaluateValue(known.Rule);
        // A result that cannot be read as a bool throws rather than counting as false, so such a
        // rule does not silently skip its group.
        return result.TryAsBool(out var isSatisfied)
            ? isSatisfied
            : throw new InvalidOperationException(
                $"Expected bool result, but got {result.ToObject()?.GetType().Name} instead. Result {result}");
    }

    static void AddContextVariables(IAbilityContext context, ExpressionEvaluator evaluator)
    {
        const string format = AbilityVariables.PreviousEffectTargetFormat;
        var gem = context.PreviousGridEntityTarget;
        if (context.PreviousBattleEntityTarget is { } entity)
        {
            // Entity and gem would answer under the same name format, so only one of them may be
            // set.
            if (gem.IsValid)
            {
                throw new InvalidOperationException(
                    $"context cant have {nameof(context.PreviousBattleEntityTarget)} and "
                    + $"{nameof(context.PreviousGridEntityTarget)} at the same time.");
            }
            // The evaluator may still hold a gem from an earlier evaluation; nulling those names
            // keeps the rule from reading it beside the entity.
            evaluator.SetNullGemVariables(format);
            evaluator.SetVariable(entity, format);
            AbilityVariables.AddBattleEntityTypePropertiesToExpressionEvaluator(entity, evaluator, format);
        }
        else if (gem.IsValid)
        {
            // The reverse case: an entity from an earlier evaluation must not answer when the last
            // target is a gem.
            evaluator.SetNullEntityVariables(format);
            evaluator.AddGemEntityTypePropertiesToExpressionEvaluator(format);
            evaluator.SetVariable(gem.Gem, format);
        }
        else
        {
            evaluator.AddNullEntityTypePropertiesToExpressionEvaluator(format);
        }
    }
}
