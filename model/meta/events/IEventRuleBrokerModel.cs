namespace Corvel.Model;

/// <summary>Tells everybody who counts something what the player did.</summary>
public interface IEventRuleBrokerModel : IEventRuleListenerModel
{
    /// <summary>The callback receives the entry and the id of the rule that it matched.</summary>
    void AddRuleListener(IEventRuleDefinition definition, Action<GameEventEntry, string> onRuleMatched);

    /// <summary>Removes every listener of the rule.</summary>
    void RemoveRuleListener(IEventRuleDefinition definition);
}
