/*
 * Flies the matches of a cascade as children of one parent, and only that parent is moved, stop by
 * stop, by its tween. AnimateGemCascade sets up stops and projectiles, Arrive reports each step
 * through OnStepMovementFinished, and the group then rests until MoveOn is called.
 * CleanupFinishedProjectiles has to take out the finished projectiles before that, because MoveOn
 * throws if some remain after the last step. Drop ends a flight early.
 */
namespace Corvel.Battle.Cascade;

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using ProjectilePool = Corvel.Battle.ObjectPool<Corvel.Battle.Match3.GemProjectileController>;

/// <summary>
/// Lets the matches of a cascade rise through the enemies, all together and one row at a time. At each row it tells what
/// the rules have worked out for it, and is sent on by whoever shows that.
/// </summary>
public sealed class ProjectileCascadeMovementController : Component, INotifyInjection
{
    const int InitialProjectiles = 5;

    /// <summary>A match higher than this shakes the screen harder.</summary>
    const int SmallMatchRows = 4;

    [Inject] IocContainer _iocContainer = null!;
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] OrthoCameraScaler _orthoCameraScaler = null!;
    [Inject] AudioManager _audioManager = null!;
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    [Setting] GemGridController _gemGridController = null!;
    [Setting] CombatEnemyGrid _combatEnemyGrid = null!;
    [Setting] SceneObject _poolRoot = null!;
    [Setting] GemProjectileController _animatedGemProjectilePrefab = null!;
    [Setting] AccelerationTween _animatedGemProjectileParent = null!;

    /// <summary>The row where a gem that hits nothing has faded.</summary>
    [Setting] int _gemOffBoundsPositionRowIndex = -4;
    [Setting] float _multimatchShakeDurationTime = 0.5f;
    [Setting] float _multimatchSmallShakeAmount = 0.1f;
    [Setting] float _multimatchBigShakeAmount = 0.25f;
    [Setting] string _multimatchAudioEvent = "SFX_GemMatch_Special";
    [Setting] float _bigPiercingVFXVerticalOffset = -2;
    [Setting] float _smallPiercingVFXVerticalOffset = -0.5f;

    ProjectilePool _animatedGemProjectilePool = null!;
    /// <summary>
    /// Holds only the projectiles still in flight. Its order is that of the simulated projectiles,
    /// which decides who is found first in a search by owner.
    /// </summary>
    OrderedDictionary<GemProjectile, GemProjectileController> _createdGemProjectiles = [];
    ProjectileCascadeResult _projectileCascadeResult;
    /// <summary>
    /// Holds one entry more than there are steps: the start, then the stop of each step.
    /// </summary>
    Vector3[] _projectileStepPositions = [];
    /// <summary>
    /// The stop last reached, and at the same time the index of the step to report on the next
    /// arrival. With 3 steps it runs from 0 to 3.
    /// </summary>
    int _currentStepIndex;
    /// <summary>
    /// Effects of all special matches in flight, kept together so that they can be paused at a stop
    /// and resumed on leaving it.
    /// </summary>
    readonly List<GemVfxController> _activeSpecialMatchVfx = [];

    public event Action<GemProjectile>? OnProjectileFinished;

    /// <summary>All projectiles have reached the row of this step.</summary>
    public event Action<ProjectileSimulationStep>? OnStepMovementFinished;

    /// <summary>Something has gone wrong at a row, and nobody will send the others on.</summary>
    public event Action<Exception>? OnFailed;

    public CombatEnemyGrid CombatEnemyGrid => _combatEnemyGrid;

    /// <summary>
    /// The pool needs the injected services, so nothing can be leased before injection is complete.
    /// </summary>
    public void OnDependencyInjectionCompleted() => _animatedGemProjectilePool =
        new(_animatedGemProjectilePrefab, _poolRoot, _addressableResourceService, InitialProjectiles, _iocContainer);

    // --- The flight ---

    public void AnimateGemCascade(ProjectileCascadeResult projectileCascadeResult)
    {
        _projectileCascadeResult = projectileCascadeResult;
        _projectileStepPositions = GetProjectileSimulationStepPositions(projectileCascadeResult.ProjectileSimulationSteps.Count);
        _currentStepIndex = 0;
        // The parent must stand at the start before projectiles are placed under it: they are set
        // by world position, and moving the parent afterwards would carry them off their cells.
        _animatedGemProjectileParent.Init(_projectileStepPositions[0]);
        // This only sets the target, as the tween moves in its own update. The projectiles below
        // are therefore still placed while the group is at the start. A cascade without steps has
        // one stop and gets no target.
        MoveOn();
        _createdGemProjectiles = [];
        foreach (var projectile in projectileCascadeResult.SimulatedProjectiles) AnimateProjectileVisuals(projectile);
    }

    /// <summary>Sends all projectiles to the next row, or ends the flight.</summary>
    public void MoveOn()
    {
        _projectileStepPositions.ThrowIfOutOfBounds(_currentStepIndex);
        // With 3 steps there are 4 stops: indexes 0 to 2 have a next one, and at 3 the flight is
        // over.
        if (_currentStepIndex + 1 < _projectileStepPositions.Length)
        {
            foreach (var effect in _activeSpecialMatchVfx) effect.ResumeParticleSystems();
            _animatedGemProjectileParent.SetTarget(_projectileStepPositions[_currentStepIndex + 1], Arrive);
        }
        else if (_createdGemProjectiles.Count > 0)
            throw new InvalidOperationException($"Projectile animations finished, but {_createdGemProjectiles.Count} animated projectiles still remain");
    }

    public void CleanupFinishedProjectiles(ProjectileSimulationStep projectileSimulationStep)
    {
        foreach (var result in projectileSimulationStep.GemProjectileStepResults)
        {
            // Removing comes first and doubles as the check, so a projectile listed twice, or one
            // no longer in flight, is finished and reported only once.
            if (!result.IsProjectileFinished || !_createdGemProjectiles.Remove(result.GemProjectile, out var controller))
                continue;
            // Finishing raises OnComplete, which returns the special effects hanging under this
            // controller to their own pools. That has to happen before the controller itself is
            // recycled, or they would go into its pool with it.
            controller.FinishProjectile();
            _animatedGemProjectilePool.Recycle(controller);
            OnProjectileFinished?.Invoke(result.GemProjectile);
        }
    }

    /// <summary>Takes everything that still flies off the screen.</summary>
    public void Drop()
    {
        // Stopping also drops the arrival callback, so no step is reported for a flight that is
        // gone.
        _animatedGemProjectileParent.Stop();
        foreach (var controller in _createdGemProjectiles.Values)
        {
            // The same clean-up as for a finished projectile, but OnProjectileFinished is not
            // raised, so listeners cannot count on it after a drop.
            controller.FinishProjectile();
            _animatedGemProjectilePool.Recycle(controller);
        }
        _createdGemProjectiles = [];
    }

    // --- Who flies ---

    public GemProjectileController GetAnimatedProjectile(GemProjectile gemProjectile)
    {
        ArgumentNullException.ThrowIfNull(gemProjectile);
        return _createdGemProjectiles.TryGetValue(gemProjectile, out var controller)
            ? controller
            : throw new ArgumentException("Could not find animated gem projectile with given projectile model reference");
    }

    public bool TryGetGemAbilityOwnerWithLocalId(string gemAbilityOwnerLocalId, [NotNullWhen(true)] out GemProjectileController? gemProjectileController)
    {
        ArgumentNullException.ThrowIfNull(gemAbilityOwnerLocalId);
        // Goes through the flying projectiles in order and takes the first that includes the
        // owner. With null as the result, the owner is in none of them.
        foreach (var (projectile, controller) in _createdGemProjectiles)
        {
            if (!projectile.IncludesGemAbilityOwnerLocalId(gemAbilityOwnerLocalId)) continue;
            gemProjectileController = controller;
            return true;
        }
        gemProjectileController = null;
        return false;
    }

    /// <summary>True when the owner flies in one of the projectiles, where its reaction needs no picture of its own.</summary>
    public Task<bool> TryAnimateGemAbilityOwnerReactionAsync(string gemAbilityOwnerLocalId) =>
        Task.FromResult(TryGetGemAbilityOwnerWithLocalId(gemAbilityOwnerLocalId, out _));

    // --- Steps ---

    /// <summary>Only the way from stop to stop counts: each projectile keeps its own distance to the group.</summary>
    Vector3[] GetProjectileSimulationStepPositions(int steps)
    {
        // Begins at the row index equal to the row count of the gem grid, in column 0. Each stop
        // lies one cell height further: with a height of 1.5, stop 2 is 3 units above the start.
        var start = _gemGridController.Grid.GetTilePositionWorld(_gemGridController.GemGrid.Rows, 0);
        var row = new Vector3(0, _gemGridController.Grid.CellSize.Y, 0);
        return [.. Enumerable.Range(0, steps + 1).Select(stop => start + (row * stop))];
    }

    void Arrive()
    {
        try
        {
            foreach (var effect in _activeSpecialMatchVfx) effect.PauseParticleSystems();
            var step = _projectileCascadeResult.ProjectileSimulationSteps[_currentStepIndex];
            // Raised before the event, because a listener may call MoveOn at once, and that reads
            // the index to find the next stop.
            _currentStepIndex++;
            OnStepMovementFinished?.Invoke(step);
        }
        catch (Exception exception)
        {
            // Whatever a listener throws, also from a MoveOn called inside the event, ends up here
            // and not in the update of the tween.
            OnFailed?.Invoke(exception);
        }
    }

    void AnimateProjectileVisuals(GemProjectile projectile)
    {
        var cell = projectile.BoundingBox.Min;
        var place = _gemGridController.Grid.GetTilePositionWorld(cell);
        var size = _gemGridController.GemSize;
        var controller = _animatedGemProjectilePool.Lease(_animatedGemProjectileParent.Owner);
        // Set in world space after leasing, which fixes the distance to the parent that the
        // projectile keeps for the whole flight.
        controller.Owner.WorldPosition = place;
        _createdGemProjectiles.Add(projectile, controller);
        if (projectile.ProjectileType.IsPiercingOrSweeping())
        {
            // Must come before the effects are made: it clears OnComplete, and with it the
            // handlers that give them back.
            controller.InitInvisible();
            InitSpecialEffect(projectile, controller);
            InitScreenShake(projectile);
            return;
        }
        controller.InitVisible(projectile, new(size.X, size.Y));
        if (!projectile.IsMissed) return;
        var end = _gemGridController.Grid.GetTilePositionWorld(_gemOffBoundsPositionRowIndex, cell.Column);
        // Comes after InitVisible, which switches the fade off. The fade runs from the
        // projectile's cell to the off-bounds row in the same column.
        controller.EnableFadeOut(new(place.X, place.Y), new(end.X, end.Y));
    }

    void InitSpecialEffect(GemProjectile projectile, GemProjectileController controller)
    {
        _audioManager.Events.Play(_multimatchAudioEvent);
        // Only piercing and sweeping types get here, so whatever is not sweeping is taken as
        // piercing.
        if (projectile.ProjectileType == ProjectileType.Sweeping) SpawnSweepingProjectile(projectile, controller);
        else SpawnPiercingProjectile(projectile as PiercingGemProjectile, controller);
    }

    void SpawnSweepingProjectile(GemProjectile projectile, GemProjectileController controller)
    {
        var place = controller.Owner.WorldPosition;
        ActivateSpecialMatchEffect(
            _battleVfxManager.MatchSweepingVfxPool, projectile.Faction, controller,
            new(_orthoCameraScaler.WorldBounds!.Center.X, place.Y - _gemGridController.GemSize.Y, place.Z));
    }

    void SpawnPiercingProjectile(PiercingGemProjectile? projectileModel, GemProjectileController controller)
    {
        // The cast before the call gives null for a model of another class, and this turns it into
        // a clear error.
        ArgumentNullException.ThrowIfNull(projectileModel);
        var place = controller.Owner.WorldPosition;
        for (var column = 0; column < projectileModel.BoundingBox.Columns; column++)
        {
            var isSmall = projectileModel.IsSmallProjectile(column);
            var start = _gemGridController.Grid.GetTilePositionWorld(projectileModel.GetColumnVfxStartingIndex(column));
            // One effect for each column. The horizontal place counts gem widths from the
            // projectile, while the height comes from the column's own starting cell, so columns
            // can begin at different rows.
            ActivateSpecialMatchEffect(
                isSmall ? _battleVfxManager.MatchSmallPiercingVfxPool : _battleVfxManager.MatchPiercingVfxPool, projectileModel.Faction, controller,
                new(place.X + (column * _gemGridController.GemSize.X), start.Y + (isSmall ? _smallPiercingVFXVerticalOffset : _bigPiercingVFXVerticalOffset), place.Z));
        }
    }

    /// <summary>The effect flies with its projectile and ends with it.</summary>
    void ActivateSpecialMatchEffect(Corvel.Battle.ObjectPool<GemVfxController> pool, FactionColor faction, GemProjectileController controller, Vector3 place)
    {
        var effect = pool.Lease(controller.Owner);
        effect.Init();
        effect.Owner.WorldPosition = place;
        // Every faction that can fly needs an entry in the table below, since one that is not
        // listed throws.
        effect.SwapGradientUVCoordinates(GetFactionColorUVIndex(faction));
        _activeSpecialMatchVfx.Add(effect);
        effect.ResumeParticleSystems();
        // Each effect adds its own handler: a match three columns wide has three, and all run when
        // the projectile finishes.
        controller.OnComplete += () =>
        {
            _activeSpecialMatchVfx.Remove(effect);
            pool.Recycle(effect);
        };
    }

    /// <summary>
    /// By default 4 rows still give the small shake of 0.1, and 5 rows the big one of 0.25.
    /// </summary>
    void InitScreenShake(GemProjectile projectile) => _orthoCameraScaler.WorldBounds!.ShakeBounds(
        _multimatchShakeDurationTime, projectile.BoundingBox.Rows <= SmallMatchRows ? _multimatchSmallShakeAmount : _multimatchBigShakeAmount);

    /// <summary>The row of the colour in the pictures of gradients.</summary>
    static float GetFactionColorUVIndex(FactionColor faction) => faction switch
    {
        FactionColor.R => 0.1f,
        FactionColor.G => 0.3f,
        FactionColor.B => 0.5f,
        FactionColor.L => 0.7f,
        FactionColor.D => 0.9f,
        _ => throw new ArgumentException($"Unknown faction color {faction}"),
    };
}
