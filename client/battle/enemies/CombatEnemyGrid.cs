namespace Corvel.Battle.Enemy;

using System.Diagnostics.CodeAnalysis;
using System.Numerics;

/// <summary>
/// The enemies on the screen, by the id that they have in the battle. One that has died stays until it has faded, so that
/// the board of the rules can be ahead of this one.
/// </summary>
public sealed class CombatEnemyGrid : Component
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IReadOnlyBattleModel _battleModel = null!;
    [Inject] ILoggingService _logger = null!;

    [Setting] CellGrid _grid = null!;
    [Setting] CombatEnemy _combatEnemyPrefab = null!;
    [Setting] ColumnLamps _columnLamps = null!;

    /// <summary>How far enemies stand above their cells, to leave room for their bars.</summary>
    [Setting] float _enemyPositionYOffset = 0.18f;
    [Setting] float _softlockTimeoutSec = 10;
    [Setting] float _enemyDeathAnimationDoneTimeoutSec = 5;

    readonly OrderedDictionary<string, CombatEnemy> _spawnedEnemies = [];
    readonly HashSet<string> _pendingEnemyDeathAnimations = [];

    // --- Enemies come ---

    /// <summary>All of them load side by side and enter together.</summary>
    /// <exception cref="InvalidOperationException">Enemies of the last wave are still there.</exception>
    public async Task SpawnWaveAsync(
        IReadOnlyDictionary<EnemyBattleModel, EnemyBattleModelState> enemyBattleModels, CancellationToken cancelToken)
    {
        if (enemyBattleModels is not { Count: > 0 })
            throw new ArgumentException("A wave needs enemies.", nameof(enemyBattleModels));
        if (_spawnedEnemies.Count > 0)
            throw new InvalidOperationException("Trying to spawn new enemies when old enemies are on the board");
        _pendingEnemyDeathAnimations.Clear();
        var spawning = new List<Task>();
        foreach (var (model, state) in enemyBattleModels)
        {
            var task = SpawnEnemyAsync(model, state, cancelToken);
            task.Forget();
            spawning.Add(task);
        }
        await Task.WhenAll(spawning);
        await Stage.Current.WhenWholeAsync();
        foreach (var enemy in _spawnedEnemies.Values) enemy.AnimateSpawn(summoned: false);
    }

    /// <summary>The enemy stands on its place, but cannot be seen before its entrance is played.</summary>
    public async Task<CombatEnemy> SpawnEnemyAsync(
        EnemyBattleModel battleModel, EnemyBattleModelState battleModelState, CancellationToken cancelToken)
    {
        ArgumentNullException.ThrowIfNull(battleModel);
        ArgumentNullException.ThrowIfNull(battleModelState);
        var enemy = _combatEnemyPrefab.Owner.Copy(_grid.Owner).Get<CombatEnemy>()!;
        _iocContainer.Inject(enemy);
        enemy.Owner.SetActive(true);

        var (center, extents) = _grid.ToWorldBounds(battleModel.BoundingBox);
        var raised = center + new Vector3(0, _enemyPositionYOffset, 0);
        var hudPosition = center - new Vector3(0, _grid.CellSize.Y / 2, 0);
        try
        {
            await enemy.InitAsync(battleModel, battleModelState, (raised, extents), hudPosition, _grid.CellSize, OnDeathAnimationDone);
            cancelToken.ThrowIfCancellationRequested();
        }
        catch (Exception)
        {
            enemy.Owner.Destroy();
            throw;
        }
        enemy.DeathFadeDone += OnDeathFadeDone;
        _spawnedEnemies.Add(battleModel.LocalId, enemy);
        _pendingEnemyDeathAnimations.Add(battleModel.LocalId);
        _columnLamps.Show(_spawnedEnemies.Values);
        return enemy;
    }

    // --- Who is there ---

    public bool HasEnemyWithLocalId(string characterLocalId) => _spawnedEnemies.ContainsKey(characterLocalId);

    public CombatEnemy LocateEnemy(string localId) =>
        TryGetEnemy(localId, out var enemy) ? enemy : throw new InvalidOperationException($"No enemy with id {localId}");

    public bool TryGetEnemy(string localId, [NotNullWhen(true)] out CombatEnemy? combatEnemy) => _spawnedEnemies.TryGetValue(localId, out combatEnemy);

    /// <summary>In the order in which they came.</summary>
    public IEnumerable<CombatEnemy> GetAllEnemies() => _spawnedEnemies.Values;

    public int EnemyIndexFromId(string enemyId) => _battleModel.EnemyGrid.EnemyIndexFromId(enemyId);

    /// <param name="gedId">The kind of enemy.</param>
    public SceneObject GetFirstEnemyCenterTransformWithGedId(string gedId)
    {
        foreach (var enemy in _spawnedEnemies.Values)
            if (enemy.EnemyModel.Id == gedId) return enemy.EnemyCenter;
        throw new InvalidOperationException($"Can't find a enemy with ged id {gedId}");
    }

    /// <summary>The middle and the half size of the cells that the enemy stands on.</summary>
    public (Vector3 Center, Vector3 Extents) GetEnemyBoundsInWorldSpace(string enemyLocalId) =>
        TryGetEnemy(enemyLocalId, out var enemy)
            ? _grid.ToWorldBounds(enemy.EnemyModel.BoundingBox)
            : throw new InvalidOperationException($"Enemy with id {enemyLocalId} is not found");

    // --- Both boards agree ---

    /// <summary>The picture of an enemy has gone before its death was seen; whoever waits for it waits in vain.</summary>
    public bool HasLostPicture()
    {
        foreach (var enemy in _spawnedEnemies.Values)
            if (!enemy.Owner.IsAlive) return true;
        return false;
    }

    /// <summary>Shows the enemies as the rules have them: who is missing comes, who has fallen goes, and all signs and bars are right.</summary>
    public async Task CheckModelAndViewSyncAsync(CancellationToken cancelToken)
    {
        var models = _battleModel.EnemyGrid.Models.ToList();
        foreach (var (localId, enemy) in _spawnedEnemies.ToList())
            if (!enemy.Owner.IsAlive || models.All(model => model.LocalId != localId)) Remove(localId, enemy);
        // Whoever is there waits for nobody whose figure cannot be read.
        foreach (var model in models.OrderBy(model => !_spawnedEnemies.ContainsKey(model.LocalId)))
        {
            if (!_spawnedEnemies.TryGetValue(model.LocalId, out var enemy))
                enemy = await SpawnEnemyAsync(model, model.CopyState(), cancelToken);
            enemy.CheckModelAndViewInSync();
        }
    }

    /// <summary>Stops everything that enemies do and suffer, so that the next check shows them as they are.</summary>
    public void StopEnemies()
    {
        foreach (var enemy in _spawnedEnemies.Values)
            if (enemy.Owner.IsAlive) enemy.StopAnimations();
    }

    /// <summary>Nobody is to be seen whom the rules have taken off the board.</summary>
    public bool AllFallenAreGone()
    {
        foreach (var localId in _spawnedEnemies.Keys)
            if (!_battleModel.EnemyGrid.Models.Any(model => model.LocalId == localId)) return false;
        return true;
    }

    /// <exception cref="TimeoutException">An enemy does not leave.</exception>
    public async Task WaitEmptyGridAsync(CancellationToken cancelToken)
    {
        if (await AsyncUtilities.TryWaitForConditionAsync(() => _spawnedEnemies.Count == 0, cancelToken, _softlockTimeoutSec))
            return;
        _logger.Error(() => $"{nameof(CombatEnemyGrid)}.{nameof(WaitEmptyGridAsync)}: Waiting more than {_softlockTimeoutSec} seconds for an empty enemy grid.");
        throw new TimeoutException();
    }

    /// <exception cref="TimeoutException">Somebody who has fallen does not leave.</exception>
    public async Task WaitAllDeathsAsync(CancellationToken cancelToken)
    {
        if (await AsyncUtilities.TryWaitForConditionAsync(AllFallenAreGone, cancelToken, _softlockTimeoutSec)) return;
        throw new TimeoutException(
            $"Waiting more than {_softlockTimeoutSec} seconds to get the same enemies in view and model. "
            + $"SpawnedEnemies:{_spawnedEnemies.Count} != Models:{_battleModel.EnemyGrid.Models.Count}");
    }

    /// <summary>Never fails: a death that is not seen to its end must not hold up the battle.</summary>
    public Task WaitForAllDeathAnimationsDoneAsync(CancellationToken cancelToken) =>
        AsyncUtilities.TryWaitForConditionAsync(() => _pendingEnemyDeathAnimations.Count == 0, cancelToken, _enemyDeathAnimationDoneTimeoutSec);

    void OnDeathAnimationDone(string enemyLocalId) => _pendingEnemyDeathAnimations.Remove(enemyLocalId);

    void OnDeathFadeDone(CombatEnemy combatEnemy) => Remove(combatEnemy.EnemyModel.LocalId, combatEnemy);

    void Remove(string localId, CombatEnemy enemy)
    {
        enemy.DeathFadeDone -= OnDeathFadeDone;
        _spawnedEnemies.Remove(localId);
        _columnLamps.Show(_spawnedEnemies.Values);
        enemy.Owner.Destroy();
    }
}
