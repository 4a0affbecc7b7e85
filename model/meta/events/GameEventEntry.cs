namespace Corvel.Model;

/// <summary>One thing that the player did, as tasks, achievements and quests count it.</summary>
/// <param name="Tags">What the action was about.</param>
public readonly record struct GameEventEntry(GameEvent GameEvent, ISet<string> Tags, int Amount)
{
    public GameEventEntry(GameEvent gameEvent, int amount, params string[] tags)
        : this(gameEvent, new HashSet<string>(tags), amount)
    {
    }
}
