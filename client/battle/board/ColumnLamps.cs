namespace Corvel.Battle.Match3;

/// <summary>The lamps in the edge above the gems, one for each column: it burns while that column's gems have somebody to hit.</summary>
public sealed class ColumnLamps : Component
{
    const float FadeSeconds = 0.4f;

    SpriteRenderer[] _lights = [];
    bool[] _areLit = [];

    /// <param name="enemies">All that are to be seen.</param>
    public void Show(IReadOnlyCollection<CombatEnemy> enemies)
    {
        for (var column = 0; column < _lights.Length; column++)
        {
            var isLit = enemies.Any(enemy => GemProjectileToEnemyCollisionSimulator.Reaches(column, enemy.EnemyModel.BoundingBox));
            if (isLit == _areLit[column]) continue;
            _areLit[column] = isLit;
            Tweens.Kill(_lights[column]);
            _lights[column].DoAlpha(isLit ? 1 : 0, FadeSeconds);
        }
    }

    protected override void OnWake()
    {
        _lights = [.. Owner.AllInChildren<SpriteRenderer>()];
        _areLit = new bool[_lights.Length];
        foreach (var light in _lights) light.Color = light.Color.WithAlpha(0);
    }
}
