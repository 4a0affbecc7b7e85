namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;

/// <summary>Hears what the player did.</summary>
public interface IEventRuleListenerModel : IModel
{
    void EnterGameEventEntries(GameEventEntry[] eventEntries);
}
