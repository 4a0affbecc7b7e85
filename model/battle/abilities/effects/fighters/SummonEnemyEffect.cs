/*
 * Draws an enemy that fits the tags, finds a place for it, puts it on the grid, and then queues
 * and announces the result. The target only supplies level and rarity, so it need not be alive.
 * The source is named as the summoner and may offer its own position.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Calls a new enemy, if there is room for it. Its level and rarity follow from the effect's target.</summary>
public sealed class SummonEnemyEffect : IEffect<IBattleEntity>
{
    readonly IReadWriteEnemyGrid _enemyGrid;
    readonly IEnemyProvider _enemyProvider;
    readonly SummonEnemyEffectDefinition _effectDefinition;
    readonly IRandomModel _randomModel;
    readonly IBattleEntity _source;
    readonly IReactionSystem _reactionSystem;

    public SummonEnemyEffect(
        IBattleEntity source,
        IReadWriteEnemyGrid enemyGrid,
        IEnemyProvider enemyProvider,
        SummonEnemyEffectDefinition effectDefinition,
        IRandomModel randomModel,
        IReactionSystem reactionSystem)
    {
        enemyGrid.ThrowIfNull(nameof(enemyGrid));
        enemyProvider.ThrowIfNull(nameof(enemyProvider));
        effectDefinition.ThrowIfInvalid();
        randomModel.ThrowIfNull(nameof(randomModel));
        source.ThrowIfNull(nameof(source));
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        _enemyGrid = enemyGrid;
        _enemyProvider = enemyProvider;
        _effectDefinition = effectDefinition;
        _randomModel = randomModel;
        _source = source;
        _reactionSystem = reactionSystem;
    }

    /// <summary>The enemy is drawn even when there turns out to be no room for it.</summary>
    public void Execute(IBattleEntity target, IAbilityContext abilityContext)
    {
        var enemy = SummonEnemyHelper.ChooseEnemy(_enemyProvider, _effectDefinition.Tags, _randomModel)
            ?? throw new InvalidOperationException(
                "Couldn't find any enemies to summon with tags " + string.Join(" ", _effectDefinition.Tags));
        // A full grid is no error: the summoning ends without a receipt or a reaction. Finding no
        // enemy for the tags does throw, as the definition can't be met.
        if (!TryFindPosition(enemy, out var position)) return;

        var instance = SummonEnemyHelper.CreateInstance(
            enemy,
            position,
            SummonEnemyHelper.GetSummonLevel(target.Level, _effectDefinition),
            target.Rarity,
            _effectDefinition.IsObjective,
            _effectDefinition.InitialAttackTimer,
            _enemyProvider);
        var result = _enemyGrid.SummonEnemy(instance);
        // The source is attached before the result is queued, so that the queue gets a complete
        // receipt.
        result.AttachSourceLocalId(_source.LocalId);
        abilityContext.AnimationQueue.Enqueue(result);
        _reactionSystem.AnnounceSummon(_source, result.BattleModel);
    }

    bool TryFindPosition(EnemyDefinition enemy, out GridIndex position)
    {
        // Null when the definition doesn't ask for the summoner's position or when the source is
        // no enemy; both cases lead to a random place.
        var summoner = _effectDefinition.PrioritizeSummonerPosition ? _source as EnemyBattleModel : null;
        // Only a summoner at least as tall as the newcomer can hide it: height 2 hides 1 or 2, but
        // not 3.
        var hidesBehindSummoner = summoner is not null && summoner.Height >= enemy.Height;
        var free = _enemyGrid.VisualBoundingBoxGrid.FindValidVisualIndices(enemy.Width, hidesBehindSummoner);
        position = default;
        if (free.Count == 0) return false;

        var preferred = summoner is null ? -1 : free.IndexOf(new GridIndex(summoner.RowPosition, summoner.ColumnPosition));
        // With four free positions and the summoner's at index 2, that one is taken without a
        // draw. If the summoner's isn't among them, IndexOf gives -1 and the draw decides. The
        // number of draws therefore varies.
        position = free[preferred >= 0 ? preferred : _randomModel.Next(free.Count)];
        return true;
    }
}
