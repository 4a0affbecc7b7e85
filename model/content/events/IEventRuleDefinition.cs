namespace Corvel.Model.Ged;

/// <summary>Content that reacts when the player does something.</summary>
public interface IEventRuleDefinition
{
    string Id { get; }

    GameEvent RuleEvent { get; }

    /// <summary>The tags that an event must carry, all of them, to count.</summary>
    ReadOnlySet<string> RuleTags { get; }
}
