namespace Corvel.Model;

/// <summary>Hears what the player did.</summary>
public interface IEventRuleListenerModel : IModel
{
    void EnterGameEventEntries(GameEventEntry[] eventEntries);
}
