/*
 * Keeps pairs of rule and callback in memory and passes reported events to the callbacks whose
 * rule fits, in the order of registration. Removal compares rule ids, not instances.
 */
namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;

/// <summary>The player's broker. Listeners are never saved: whoever counts registers again at each start.</summary>
public sealed class EventRuleBrokerModel : Model, IEventRuleBrokerModel
{
    readonly List<(IEventRuleDefinition Definition, Action<GameEventEntry, string> OnRuleMatched)> _listeners = [];

    public void AddRuleListener(IEventRuleDefinition definition, Action<GameEventEntry, string> onRuleMatched)
    {
        definition.ThrowIfNull(nameof(definition));
        onRuleMatched.ThrowIfNull(nameof(definition));
        _listeners.Add((definition, onRuleMatched));
    }

    public void RemoveRuleListener(IEventRuleDefinition definition) =>
        _listeners.RemoveAll(listener => listener.Definition.Id == definition.Id);

    public void EnterGameEventEntries(GameEventEntry[] eventEntries)
    {
        foreach (var entry in eventEntries)
        {
            foreach (var (definition, onRuleMatched) in _listeners)
            {
                // An entry may carry more tags than the rule asks for, but not fewer. The callback
                // must not add or remove listeners, as the list is being enumerated.
                if (definition.RuleEvent == entry.GameEvent && entry.Tags.IsSupersetOf(definition.RuleTags))
                    onRuleMatched(entry, definition.Id);
            }
        }
    }
}
