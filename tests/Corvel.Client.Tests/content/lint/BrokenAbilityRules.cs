namespace Corvel.Client.Tests.Content;

using Corvel.Model;

/// <summary>Do the conditions of abilities ask only for what is known when they are asked?</summary>
sealed class BrokenAbilityRules : IContentCheck
{
    /// <summary>What an event tells besides who acted and on whom.</summary>
    static readonly Dictionary<TriggerId, string[]> s_numbers = new()
    {
        [TriggerId.MatchCreated] = ["MatchColor", "MatchType", "MatchSize", "CascadeNumber"],
        [TriggerId.EnemyWaveStarted] = ["WaveNumber"],
        [TriggerId.EntityDamaged] = [.. "ReceivedDamage BeforeHealthNormalized AfterHealthNormalized BeforeShieldDurability AfterShieldDurability".Split(' ').Select(AbilityVariables.ReactionSourceProperty)],
        [TriggerId.EntityHealed] = [AbilityVariables.ReactionSourceProperty("HealingAmount"), AbilityVariables.ReactionSourceProperty("ResultingHealth")],
        [TriggerId.ActionTimerChanged] = [AbilityVariables.ReactionSourceProperty("TimerDifference"), AbilityVariables.ReactionSourceProperty("TimerResult")],
    };

    static readonly Dictionary<TriggerId, string[]> s_truths = new()
    {
        [TriggerId.PlayerTurnStarted] = [AbilityVariables.AnyWaveEnemyProperty("HasFullMana")],
        [TriggerId.EnemyTurnStarted] = [AbilityVariables.AnyWaveEnemyProperty("HasFullMana")],
        [TriggerId.EnemyTurnEnded] = [AbilityVariables.AnyWaveEnemyProperty("HasFullMana")],
        [TriggerId.EnemyWaveStarted] = ["IsBossWave"],
        [TriggerId.EntityDamaged] = ["TriggeredByGems"],
        [TriggerId.TemporaryEffectChanged] = [.. Enum.GetNames<Corvel.Model.Battle.Ability.TemporaryEffects.TemporaryEffectId>().Append("IsPositive").Append("IsNegative").Append("Added").Append("Removed").Select(AbilityVariables.TemporaryEffectEventProperty)],
    };

    static readonly Dictionary<TriggerId, string> s_methods = new()
    {
        [TriggerId.MatchCreated] = "Match.HasGemAbilityOwnerLocalId",
        [TriggerId.EntityDamaged] = "Projectile.HasGemAbilityOwnerLocalId",
        [TriggerId.EnemyWaveStarted] = AbilityVariables.AnyWaveEnemyMethod("HasTag"),
    };

    static readonly HashSet<TriggerId> s_betweenFighters =
        [TriggerId.EntityDamaged, TriggerId.EntityHealed, TriggerId.ActionTimerChanged, TriggerId.EnemySummoned, TriggerId.TemporaryEffectChanged];

    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from record in content["AbilityDefinition"]
        from rule in FindRules(((AbilityDefinition)record.Read).Effects)
        let fault = Record.Exception(() => (bool)rule.Evaluator.EvaluateValue(rule.Text))
        where fault is not null
        select record.Mistake($"\"{rule.Text}\" cannot be answered there: {fault.Message}", "Use only what this event, or a group of effects, knows");

    static IEnumerable<(string Text, ExpressionEvaluator Evaluator)> FindRules(AbilityEffects effects)
    {
        if (!string.IsNullOrEmpty(effects.TriggerDefinition.TriggerCondition))
            yield return (effects.TriggerDefinition.TriggerCondition, OfEvent(effects.TriggerDefinition.TriggerId));
        foreach (var group in effects.EffectGroups)
        {
            if (!string.IsNullOrEmpty(group.Condition))
                yield return (group.Condition, WithFighters(AbilityVariables.SourceFormat, AbilityVariables.PreviousEffectTargetFormat));
            foreach (var preferred in group.TargetFilterPriorityExpressions)
                yield return (preferred, WithFighters("{0}", "Gem.{0}"));
        }
    }

    static ExpressionEvaluator OfEvent(TriggerId trigger)
    {
        var evaluator = s_betweenFighters.Contains(trigger) ? WithFighters(AbilityVariables.ActingEntityFormat, AbilityVariables.ReactionSourceFormat)
            : trigger == TriggerId.ActivatedAbilityExecuted ? WithFighters(AbilityVariables.ReactionSourceFormat)
            : WithFighters();
        evaluator.SetVariable(AbilityVariables.SourceProperty("LocalId"), "");
        foreach (var number in s_numbers.GetValueOrDefault(trigger, []))
            evaluator.SetVariable(number, 0L);
        foreach (var truth in s_truths.GetValueOrDefault(trigger, []))
            evaluator.SetVariable(truth, false);
        if (s_methods.TryGetValue(trigger, out var method))
            evaluator.SetMethod(method, _ => false);
        return evaluator;
    }

    static ExpressionEvaluator WithFighters(params string[] formats)
    {
        var evaluator = new ExpressionEvaluator().AddEnum<FactionColor>().AddEnum<MatchType>();
        foreach (var format in formats)
            evaluator.AddNullEntityTypePropertiesToExpressionEvaluator(format);
        return evaluator;
    }
}
