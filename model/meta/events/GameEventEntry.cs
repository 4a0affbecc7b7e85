namespace Corvel.Model;

using System.Runtime.CompilerServices;

/// <summary>One thing that the player did, as tasks, achievements and quests count it.</summary>
public readonly struct GameEventEntry : IEquatable<GameEventEntry>
{
    public GameEventEntry(GameEvent gameEvent, ISet<string> tags, int amount)
    {
        GameEvent = gameEvent;
        Tags = tags;
        Amount = amount;
    }

    public GameEventEntry(GameEvent gameEvent, int amount, params string[] tags)
        : this(gameEvent, new HashSet<string>(tags), amount)
    {
    }

    public GameEvent GameEvent { get; }

    /// <summary>What the action was about.</summary>
    public ISet<string> Tags { get; }

    public int Amount { get; }

    /// <summary>The set must be the very same object.</summary>
    public bool Equals(GameEventEntry other) =>
        GameEvent == other.GameEvent && Amount == other.Amount && ReferenceEquals(Tags, other.Tags);

    public override bool Equals(object? obj) => obj is GameEventEntry other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(GameEvent, Amount, RuntimeHelpers.GetHashCode(Tags));

    public static bool operator ==(GameEventEntry left, GameEventEntry right) => left.Equals(right);

    public static bool operator !=(GameEventEntry left, GameEventEntry right) => !left.Equals(right);
}
