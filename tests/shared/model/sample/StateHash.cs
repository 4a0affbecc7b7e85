namespace Corvel.Tests;

/// <summary>The hash of a row of numbers, the same on every machine.</summary>
sealed class StateHash
{
    const ulong Prime = 1099511628211;

    public ulong Value { get; private set; } = 14695981039346656037;

    public void Add(long number)
    {
        for (var shift = 0; shift < 64; shift += 8)
            Value = unchecked((Value ^ (byte)(number >> shift)) * Prime);
    }

    /// <summary>Adds all that chance and blows have left of a battle.</summary>
    public StateHash Add(BattleModel battle)
    {
        Add(battle.RandomModelState);
        foreach (var hero in battle.BattleTeam.Models)
        {
            Add(hero.CurrentHealth.Value);
            Add(hero.CurrentMana);
        }
        foreach (var enemy in battle.EnemyGrid.Models)
        {
            Add(enemy.CurrentHealth.Value);
            Add(enemy.CurrentMana);
        }
        return this;
    }
}
