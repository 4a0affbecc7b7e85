namespace Corvel.Client.Tests.Content;

/// <summary>Does a condition ask an event that tells nothing?</summary>
sealed class UnansweredConditions : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
        from owned in OwnedAbility.All(content)
        let trigger = owned.Ability.Effects.TriggerDefinition
        where trigger.TriggerId != TriggerId.None && !RuleNames.OfEvents.ContainsKey(trigger.TriggerId) && !string.IsNullOrEmpty(trigger.TriggerCondition)
        select owned.Mistake($"its TriggerCondition is asked at {trigger.TriggerId}, which knows nobody", "Write the condition into the groups of effects, or answer EnemyTurnStarted");
}
