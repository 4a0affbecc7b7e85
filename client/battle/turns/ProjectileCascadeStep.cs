/*
 * Shows the flight of a cascade and everything it causes. PlayAsync listens to the movement
 * controller and starts the flight; after each movement step the handler shows mana, damage and
 * queued reactions, then lets the controller move on. Once each simulated projectile has finished,
 * _landed completes and the step waits for the reactions still playing. FinishStep or Drop then
 * takes the handlers off again, which has to happen before the step is played anew.
 */
namespace Corvel.Battle.Cascade;

using System.Numerics;

/// <summary>The matches of a cascade fly into the enemies; what they hit, charge and set off is shown row by row.</summary>
public sealed class ProjectileCascadeStep : TurnStep, INotifyInjection
{
    /// <summary>An orb has arrived this long before its effect ends.</summary>
    const float ManaAfterglowSec = 1;

    [Inject] IocContainer _iocContainer = null!;
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] AudioManager _audioManager = null!;

    [Setting] BattleTeamHud _battleTeamHud = null!;
    [Setting] AbilityAnimationQueue _abilityAnimationQueue = null!;
    [Setting] ProjectileCascadeMovementController _cascadeMovementController = null!;
    [Setting] SceneObject _effectRoot = null!;

    /// <summary>How strong the colour is against the enemy's is added.</summary>
    [Setting] string _damageAudioEvent = "SFX_GemDamage_";
    [Setting] float _preReactionDelaySec;

    ProjectileCascadeResult _projectileCascadeResult;
    CancellationToken _sequenceCancelToken;
    TaskCompletionSource _landed = new();
    /// <summary>
    /// Kept after the flight, because TryAnimateGemAbilityOwnerReactionAsync still looks here; the
    /// next PlayAsync replaces it.
    /// </summary>
    HashSet<GemProjectile> _finishedProjectiles = [];
    List<Task> _projectileReactionAnimations = [];

    public void OnDependencyInjectionCompleted() => _iocContainer.Inject(_cascadeMovementController);

    public ProjectileCascadeStep Init(ProjectileCascadeResult projectileCascadeResult)
    {
        _projectileCascadeResult = projectileCascadeResult;
        return this;
    }

    public override void FinishStep(CancellationToken cancelToken) => StopListening();

    /// <summary>
    /// FinishStep is not called for a step that is broken off, so the handlers must come off here
    /// too, or the next flight would be handled twice.
    /// </summary>
    public override void Drop()
    {
        base.Drop();
        StopListening();
        _cascadeMovementController.Drop();
    }

    /// <summary>True when the gem that carries this owner has flown in the last flight, which shows its reaction.</summary>
    public Task<bool> TryAnimateGemAbilityOwnerReactionAsync(string gemAbilityOwnerLocalId) =>
        _finishedProjectiles.Any(projectile => projectile.IncludesGemAbilityOwnerLocalId(gemAbilityOwnerLocalId))
            ? Task.FromResult(true)
            : _cascadeMovementController.TryAnimateGemAbilityOwnerReactionAsync(gemAbilityOwnerLocalId);

    protected override async Task PlayAsync(CancellationToken cancelToken)
    {
        _finishedProjectiles = [];
        _projectileReactionAnimations = [];
        _sequenceCancelToken = cancelToken;
        // With no projectile none could finish, and the wait for _landed would never end.
        if (_projectileCascadeResult.SimulatedProjectiles.Count == 0) return;
        // A completed source cannot be used a second time, so each flight needs its own.
        _landed = new();
        // The handlers go on before the flight starts, so that no event is missed.
        _cascadeMovementController.OnStepMovementFinished += OnStepMovementFinished;
        _cascadeMovementController.OnFailed += OnFlightFailed;
        _cascadeMovementController.OnProjectileFinished += OnProjectileFinished;
        _cascadeMovementController.AnimateGemCascade(_projectileCascadeResult);
        await _landed.Task;
        // Reactions start during the flight and may outlast it. One that has failed throws here.
        await Task.WhenAll(_projectileReactionAnimations);
    }

    void StopListening()
    {
        // Taking off a handler that was never added does nothing, so this also suits a step
        // without projectiles.
        _cascadeMovementController.OnStepMovementFinished -= OnStepMovementFinished;
        _cascadeMovementController.OnFailed -= OnFlightFailed;
        _cascadeMovementController.OnProjectileFinished -= OnProjectileFinished;
        _sequenceCancelToken = CancellationToken.None;
    }

    /// <summary>
    /// Ends the wait in PlayAsync with the error. If the source is already complete, the call
    /// changes nothing.
    /// </summary>
    void OnFlightFailed(Exception exception) => _landed.TrySetException(exception);

    void OnStepMovementFinished(ProjectileSimulationStep step)
    {
        foreach (var result in step.GemProjectileStepResults)
        {
            TryAnimateProjectileManaGeneration(result);
            TryAnimateProjectileDamage(result);
        }
        // Started but not awaited, so the flight goes on meanwhile; PlayAsync collects the tasks
        // at its end.
        if (step.StepResultQueueRange.Length != 0)
            _projectileReactionAnimations.Add(AnimateReactionsAsync(step.StepResultQueueRange));
        // Comes after mana and damage, which still look up the animated projectiles of this step.
        _cascadeMovementController.CleanupFinishedProjectiles(step);
        _cascadeMovementController.MoveOn();
    }

    async Task AnimateReactionsAsync(PartialQueueRange range)
    {
        // The turn's token can break off this delay, but it is not passed on to the queue.
        await AsyncUtilities.WaitForSecondsAsync(_preReactionDelaySec, _sequenceCancelToken);
        await _abilityAnimationQueue.AnimateRangeAsync(range, includeOutroDelay: false);
    }

    // --- Mana ---

    /// <summary>One burst for each gem of the match.</summary>
    void TryAnimateProjectileManaGeneration(GemProjectileStepResult result)
    {
        if (result.ManaToCharacters is not { } receipts) return;
        // A match of 3 gems with receipts for 2 heroes sends out 6 orbs, all from the same place.
        for (var gem = 0; gem < result.GemProjectile.NumberOfMatchedGems; gem++)
        {
            var place = GetManaEffectSpawnPosition(result);
            foreach (var receipt in receipts) AnimateGemManaReceipt(receipt, result.GemProjectile.Faction, place);
        }
    }

    /// <summary>
    /// Orbs start at the centre of the first enemy hit. After a miss, or with a null or empty list
    /// of collisions, they start at the projectile itself.
    /// </summary>
    Vector3 GetManaEffectSpawnPosition(GemProjectileStepResult result) =>
        result.GemProjectile.IsMissed || result.CollisionsToEnemiesResults is not [var first, ..]
            ? _cascadeMovementController.GetAnimatedProjectile(result.GemProjectile).Owner.WorldPosition
            : _cascadeMovementController.CombatEnemyGrid.GetEnemyBoundsInWorldSpace(first.DamageToEnemy.EntityId).Center;

    void AnimateGemManaReceipt(ManaAlterationReceipt receipt, FactionColor faction, Vector3 place)
    {
        var hero = _battleTeamHud.LocateCharacter(receipt.EntityId);
        var orb = _battleVfxManager.ManaFromGemsVfxPool.LeaseWithAutoRecycle(_effectRoot, place);
        orb.SwapParticleSystemMaterialColors(FactionVisualColors.GetVisualColor(faction));
        // An effect of 2.5 s gives a flight of 1.5 s. The lifetime has to be longer than the
        // afterglow, or no time is left to fly.
        var flight = orb.Owner.MoveTo(hero.Owner.WorldPosition, orb.EffectLifeTime - ManaAfterglowSec);
        flight.Ease = Ease.InOutCubic;
        // Remembered at the start: if the hero's Readings differ when the orb arrives, its mana is
        // no longer applied.
        var reading = hero.Readings;
        flight.OnComplete = () =>
        {
            if (hero.Readings == reading) hero.AlterMana(receipt);
        };
    }

    // --- Damage ---

    void TryAnimateProjectileDamage(GemProjectileStepResult result)
    {
        if (result.CollisionsToEnemiesResults is not { } collisions) return;
        // Only switched off here, so that it vanishes on impact; the cleanup follows at the end of
        // the movement step.
        if (result.GemProjectile.DestroyOnCollision)
            _cascadeMovementController.GetAnimatedProjectile(result.GemProjectile).Owner.SetActive(false);
        foreach (var collision in collisions)
        {
            var attack = collision.DamageToEnemy;
            var enemy = _cascadeMovementController.CombatEnemyGrid.LocateEnemy(attack.EntityId);
            _audioManager.Events.Play($"{_damageAudioEvent}{attack.FactionAdvantage}", enemy.Owner);
            enemy.ReceiveGemCollision(collision);
        }
    }

    // --- The end ---

    void OnProjectileFinished(GemProjectile projectile)
    {
        // A set, so a projectile reported twice counts once. With 3 simulated projectiles, the
        // third different one completes the flight.
        _finishedProjectiles.Add(projectile);
        if (_finishedProjectiles.Count == _projectileCascadeResult.SimulatedProjectiles.Count) _landed.TrySetResult();
    }
}

/// <summary>
/// Holds the result of one cascade while it waits, since Init on the shared step would overwrite
/// that of an earlier one.
/// </summary>
public sealed class ProjectileCascadeTrigger(ProjectileCascadeStep projectileCascadeStep, ProjectileCascadeResult projectileCascadeResult) : ITurnStepTrigger
{
    public ITurnStep TriggerStep() => projectileCascadeStep.Init(projectileCascadeResult);
}
