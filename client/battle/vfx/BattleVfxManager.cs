/*
 * Spawns the effects of a battle from the pools and sees to their return. There are three ways
 * back: LeaseWithAutoRecycle leaves it to the pool, a callback given to Init calls Recycle, and a
 * few effects wait until the caller hands them to a Recycle method. Gem effects hang under a given
 * parent, usually at its origin, while effects on fighters lie under _poolRoot and are positioned
 * by Place or, for gem abilities, get the fighter through Init. The pools must be loaded first, so
 * LoadingTask has to be awaited before anything is spawned.
 */
namespace Corvel.Battle;

using System.Numerics;

// What the battle asks for. An effect whose name begins with Try falls back to a plainer one.
public sealed partial class BattleVfxManager
{
    const float ProjectileFlightSec = 1;

    // --- Projectiles: each gives a task that ends at the moment of the hit ---

    public Task<bool> SpawnAttackProjectileVfx(SceneObject source, SceneObject target) => SpawnAttackProjectileVfx(source.WorldPosition, target.WorldPosition);

    public Task<bool> SpawnAttackProjectileVfx(Vector3 sourcePosition, Vector3 targetPosition) =>
        Launch(_attackProjectileVfxPool, (projectile, onHit, onEnd) => projectile.Init(sourcePosition, targetPosition, onHit, onEnd, ProjectileFlightSec));

    public Task<bool> SpawnAbilityGemCreationProjectileVfx(FactionColor sourceFaction, Vector3 sourcePosition, Vector3 targetPosition) =>
        Launch(_abilityGemCreationProjectileVfxPool, sourceFaction, sourcePosition, targetPosition);

    public Task<bool> SpawnAbilityGemCharacterReactionProjectileVfx(FactionColor sourceColor, Vector3 sourcePosition, Vector3 targetPosition) =>
        Launch(_abilityGemCharacterReactionProjectileVfxPool, sourceColor, sourcePosition, targetPosition);

    public Task<bool> SpawnEmpoweredGemCreationProjectileVfx(FactionColor vfxColor, Vector3 sourcePosition, Vector3 targetPosition) =>
        Launch(_empoweredGemCreationProjectileVfxPool, vfxColor, sourcePosition, targetPosition);

    public Task<bool> SpawnCrackedGemCreationProjectileVfx(FactionColor vfxColor, Vector3 sourcePosition, Vector3 targetPosition) =>
        Launch(_crackedGemCreationProjectileVfxPool, vfxColor, sourcePosition, targetPosition);

    // --- Gems ---

    /// <param name="vfxPrefabPath">The art id of the hero who activates the gem.</param>
    public VfxController? TrySpawnCharacterSpecificGemActivationEffect(string? vfxPrefabPath, SceneObject parent) =>
        string.IsNullOrEmpty(vfxPrefabPath) || !_characterSpecificGemActivationVfxPools.HasPoolFor(vfxPrefabPath)
            ? null
            : AtOrigin(_characterSpecificGemActivationVfxPools.LeaseWithAutoRecycle(vfxPrefabPath, parent));

    /// <summary>The caller keeps it while the gem is active and gives it back then.</summary>
    public GemActivationEffectController SpawnGemActivationEffect(FactionColor color, SceneObject parent) =>
        _gemActivationVfxPools.Lease(BattleVfxVariables.GetDefaultGemVariant(color), parent);

    /// <summary>
    /// Pairs with SpawnGemActivationEffect; the colour need not be named again, as the dictionary
    /// takes the effect alone.
    /// </summary>
    public void RecycleGemActivationVfx(GemActivationEffectController gemActivatedVfx) => _gemActivationVfxPools.Recycle(gemActivatedVfx);

    /// <param name="path">The art id of the hero who changes the gem.</param>
    public VfxController SpawnGemColorChangeVfx(string? path, FactionColor color, SceneObject parent)
    {
        // The hero's own variant wins if it has a pool; a null or empty path, or a hero without
        // one, gives the default of the colour. The default is not checked, so its template must
        // exist.
        var variant = !string.IsNullOrEmpty(path) && _gemColorChangeVfxPools.HasPoolFor(path) ? path : BattleVfxVariables.GetDefaultGemVariant(color);
        return AtOrigin(_gemColorChangeVfxPools.LeaseWithAutoRecycle(variant, parent));
    }

    /// <summary>The caller gives it back at the end of the match.</summary>
    public FactionColorVfxController SpawnExtraGemActivationVfx(FactionColor color, SceneObject parent, Action? onEnd)
    {
        // A plain lease: nothing here returns the effect to the pool, whether or not onEnd is
        // given.
        var effect = _matchExtraActivatedVfxPool.Lease(parent);
        effect.Init(onEnd, color);
        return AtOrigin(effect);
    }

    public void RecycleGemExtraActivationVfx(FactionColorVfxController gemExtraVfx) => _matchExtraActivatedVfxPool.Recycle(gemExtraVfx);

    public FactionColorVfxController SpawnSpecialGemCreationVfx(FactionColor gemColor, FactionColor sourceEntityColor, SceneObject parent, Action? onEnd) =>
        AtOrigin(_specialGemCreationVfxPool.LeaseWithAutoRecycle(parent, onEnd, gemColor, sourceEntityColor));

    public FactionColorVfxController SpawnSpecialGemMatchReactionVfx(FactionColor color, SceneObject parent, Action? onEnd) =>
        AtOrigin(_specialGemMatchReactionVfxPool.LeaseWithAutoRecycle(parent, onEnd, color));

    public FactionColorVfxController SpawnEmpoweredGemCreationVfx(FactionColor vfxColor, SceneObject parent, Action? onEnd) =>
        AtOrigin(_empoweredGemCreationVfxPool.LeaseWithAutoRecycle(parent, onEnd, vfxColor));

    public FactionColorVfxController SpawnCrackedGemCreationVfx(FactionColor vfxColor, SceneObject parent, Action? onEnd) =>
        AtOrigin(_crackedGemCreationVfxPool.LeaseWithAutoRecycle(parent, onEnd, vfxColor));

    // --- Fighters ---

    public GemAbilityImpactVfxController SpawnGemAbilityOwnerCharacterImpactVfx(Gem gem, IEntityStructure entityStructure) =>
        SpawnGemAbilityOwnerImpactVfx(_specialGemCharacterImpactVfxPool, gem, entityStructure);

    public GemAbilityImpactVfxController SpawnGemAbilityOwnerEnemyImpactVfx(Gem gem, IEntityStructure entityStructure) =>
        SpawnGemAbilityOwnerImpactVfx(_specialGemEnemyImpactVfxPool, gem, entityStructure);

    public void SpawnColorSpecificEnemyImpactVfx(FactionColor color, IEntityStructure entityStructure) =>
        Place(_abilityImpactVfxPools.LeaseWithAutoRecycle(color.ToString(), _poolRoot), entityStructure);

    /// <returns>False when the hero has no impact of its own, and that of its faction is shown.</returns>
    public bool TrySpawnCharacterSpecificEnemyImpactVfx(CharacterDefinition characterDefinition, IEntityStructure entityStructure)
    {
        var artId = characterDefinition.ArtAssetId;
        if (string.IsNullOrEmpty(artId) || !_abilityImpactVfxPools.HasPoolFor(artId))
        {
            // An effect is shown on this path too, so a caller that gets false need not add
            // another.
            SpawnColorSpecificEnemyImpactVfx(characterDefinition.Faction, entityStructure);
            return false;
        }
        Place(_abilityImpactVfxPools.LeaseWithAutoRecycle(artId, _poolRoot), entityStructure);
        return true;
    }

    public void SpawnEnemyDeathVfx(EnemyDeathVfxId vfxVariant, IEntityStructure entityStructure, Action? onDone)
    {
        var effect = _deathVfxPools.Lease(vfxVariant, _poolRoot);
        // The effect returns to the pool before onDone runs, so a callback that spawns another
        // death can already use it again.
        effect.Init(() =>
        {
            _deathVfxPools.Recycle(effect);
            onDone?.Invoke();
        });
        Place(effect, entityStructure);
    }

    public void SpawnEnemyAttackVfx(IEntityStructure entityStructure) =>
        Place(_enemyAttackVfxPool.LeaseWithAutoRecycle(_poolRoot, Vector3.Zero), entityStructure);

    public void SpawnSummonEnemySourceVfx(IEntityStructure entityStructure) =>
        Place(_abilitySummonVfxPools.LeaseWithAutoRecycle(BattleVfxVariables.SummonSourceKey, _poolRoot), entityStructure);

    public void SpawnSummonEnemyTargetVfx(IEntityStructure entityStructure) =>
        Place(_abilitySummonVfxPools.LeaseWithAutoRecycle(BattleVfxVariables.SummonTargetKey, _poolRoot), entityStructure);

    /// <summary>
    /// Needs the finished LoadingTask, since there is no flash to animate until then.
    /// </summary>
    public void AnimateFullScreenDamageVfx() => _fullScreenDamageEffect!.Animate();

    static Task<bool> Launch(ObjectPool<FactionGradientEffectMesh> pool, FactionColor color, Vector3 sourcePosition, Vector3 targetPosition) =>
        Launch(pool, (projectile, onHit, onEnd) => projectile.InitWithColor(color, sourcePosition, targetPosition, onHit, onEnd, ProjectileFlightSec));

    /// <summary>
    /// The hit and the end are separate: onHit completes the returned task, while onEnd gives the
    /// mesh back, which may still be drawn after it has struck. The result is true whenever the
    /// task ends; without a hit it stays open. onHit may come only once per flight, because a
    /// second SetResult throws.
    /// </summary>
    static Task<bool> Launch<T>(ObjectPool<T> pool, Action<T, Action, Action> init) where T : EffectMesh
    {
        // No parent, as source and target are given as world positions.
        var projectile = pool.Lease(null);
        // Made without asynchronous continuations, so code that awaits the hit can run inside the
        // onHit call.
        var hit = new TaskCompletionSource<bool>();
        init(projectile, () => hit.SetResult(true), () => pool.Recycle(projectile));
        return hit.Task;
    }

    /// <summary>
    /// Unlike the effects that go through Place, this one gets the fighter in Init, together with
    /// the gem. The caller may use the returned effect only until its end callback recycles it;
    /// after that the pool can lend it to someone else.
    /// </summary>
    GemAbilityImpactVfxController SpawnGemAbilityOwnerImpactVfx(ObjectPool<GemAbilityImpactVfxController> pool, Gem gem, IEntityStructure entityStructure)
    {
        var effect = pool.Lease(_poolRoot);
        effect.SetSortingLayers(entityStructure.EntitySortingLayer, renderOnTop: true);
        effect.Init(gem, entityStructure, () => pool.Recycle(effect));
        return effect;
    }

    /// <summary>
    /// Puts a leased effect on top in the fighter's sorting layer and then on its anchors. With
    /// attachTransformToAnchor false it is not hung on the fighter, so it does not follow later
    /// movements and is not removed along with it.
    /// </summary>
    static void Place(AnchoredVfxController effect, IEntityStructure entityStructure)
    {
        effect.SetSortingLayers(entityStructure.EntitySortingLayer, renderOnTop: true);
        effect.AnchorToEntity(entityStructure, attachTransformToAnchor: false);
    }

    /// <summary>
    /// A leased instance may still have the local position of an earlier use, so it is set to the
    /// parent's origin. The effect is returned so that the call can wrap a lease.
    /// </summary>
    static T AtOrigin<T>(T effect) where T : Component
    {
        effect.Owner.LocalPosition = Vector3.Zero;
        return effect;
    }
}
