namespace Corvel.Model.Ged;

using System.Runtime.CompilerServices;

/// <summary>The enemies that stand on the board together.</summary>
public sealed class EnemyWaveDefinition : IValidData, IEquatable<EnemyWaveDefinition>
{
    readonly List<EnemyLayoutDefinition> _enemies;

    public EnemyWaveDefinition() : this(new List<EnemyLayoutDefinition>())
    {
    }

    /// <summary>Copies the enemies and checks the wave.</summary>
    public EnemyWaveDefinition(IEnumerable<EnemyLayoutDefinition> enemies)
    {
        _enemies = [.. enemies];
        ThrowIfInvalid();
    }

    /// <summary>Keeps the list and checks nothing, for documents that are checked as a whole.</summary>
    public EnemyWaveDefinition(List<EnemyLayoutDefinition> enemies) => _enemies = enemies;

    public IReadOnlyList<EnemyLayoutDefinition> WaveEnemyLayoutDefinitions => _enemies;

    public EnemyWaveDefinition Clone() => new(_enemies.ConvertAll(enemy => enemy.Clone()));

    public void ApplyLevelOffsetToEnemyPower(int offset)
    {
        for (var i = 0; i < _enemies.Count; i++)
            _enemies[i] = _enemies[i].CloneWithLevelOffset(offset);
    }

    public void ApplyRarityOffsetToEnemyPower(int offset)
    {
        for (var i = 0; i < _enemies.Count; i++)
            _enemies[i] = _enemies[i].CloneWithRarityOffset(offset);
    }

    public void ThrowIfInvalid()
    {
        WaveEnemyLayoutDefinitions.ThrowIfNullOrEmpty(nameof(WaveEnemyLayoutDefinitions));
        if (!_enemies.Exists(enemy => enemy.Objective))
            throw new ArgumentException("Wave doesn't contain any objective enemy, not valid");
    }

    public bool Equals(EnemyWaveDefinition? other) => other is not null && ReferenceEquals(_enemies, other._enemies);

    public override bool Equals(object? obj) => Equals(obj as EnemyWaveDefinition);

    public override int GetHashCode() => RuntimeHelpers.GetHashCode(_enemies);
}
