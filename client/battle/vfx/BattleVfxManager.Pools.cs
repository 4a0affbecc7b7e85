/*
 * Creates the pools of battle effects, starts their loading and disposes of them. The constructor
 * makes those that need no injection; OnDependencyInjectionCompleted then injects the three inner
 * managers and makes the remaining pools, which take the container. Keep enters a pool in _pools
 * and its loading in _loadingTasks, and LoadingTask joins these tasks with those of the inner
 * managers. The order of use is therefore construct, inject, await LoadingTask, spawn, Dispose.
 * The private pools are leased from by the spawning methods of this class, while the public ones
 * are open to callers.
 */
namespace Corvel.Battle;

/// <summary>
/// Owns every effect of one battle. All templates are loaded before it begins; during the battle effects are only lent out
/// and come back.
/// </summary>
public sealed partial class BattleVfxManager : INotifyInjection, IDisposable
{
    readonly SceneObject _poolRoot;
    readonly IAddressableResourceService _addressableResourceService;

    /// <summary>Everything to wait for and to give back, in the order in which it was created.</summary>
    readonly List<Task> _loadingTasks = [];
    /// <summary>
    /// Includes the three inner managers, so that Dispose treats them like any pool.
    /// </summary>
    readonly List<IDisposable> _pools = [];

    readonly VariantPoolDictionary<VfxController> _characterSpecificGemActivationVfxPools;
    readonly VariantPoolDictionary<GemActivationEffectController> _gemActivationVfxPools;
    readonly VariantPoolDictionary<VfxController> _gemColorChangeVfxPools;
    readonly ObjectPool<FactionColorVfxController> _matchExtraActivatedVfxPool;
    readonly ObjectPool<FactionColorVfxController> _specialGemCreationVfxPool;
    readonly ObjectPool<FactionColorVfxController> _specialGemMatchReactionVfxPool;
    readonly ObjectPool<FactionColorVfxController> _empoweredGemCreationVfxPool;
    readonly ObjectPool<FactionColorVfxController> _crackedGemCreationVfxPool;
    readonly EnumVariantPool<AnchoredVfxController, EnemyDeathVfxId> _deathVfxPools;
    readonly ObjectPool<EffectMesh> _attackProjectileVfxPool;
    readonly ObjectPool<FactionGradientEffectMesh> _abilityGemCreationProjectileVfxPool;
    readonly ObjectPool<FactionGradientEffectMesh> _abilityGemCharacterReactionProjectileVfxPool;
    readonly ObjectPool<FactionGradientEffectMesh> _empoweredGemCreationProjectileVfxPool;
    readonly ObjectPool<FactionGradientEffectMesh> _crackedGemCreationProjectileVfxPool;
    readonly VariantPoolDictionary<AnchoredVfxController> _abilityImpactVfxPools;
    readonly VariantPoolDictionary<AnchoredVfxController> _abilitySummonVfxPools;
    readonly ObjectPool<AnchoredVfxController> _enemyAttackVfxPool;
    /// <summary>
    /// This pool and the next stay null until OnDependencyInjectionCompleted, because they are
    /// given the container.
    /// </summary>
    ObjectPool<GemAbilityImpactVfxController> _specialGemCharacterImpactVfxPool = null!;
    ObjectPool<GemAbilityImpactVfxController> _specialGemEnemyImpactVfxPool = null!;
    /// <summary>
    /// Null until LoadFullScreenFlashAsync has finished, and left so if it fails.
    /// </summary>
    FullScreenFlash? _fullScreenDamageEffect;

    [Inject] IocContainer _iocContainer = null!;

    /// <param name="uniqueCharacterArtIds">The heroes of the battle: some have effects of their own.</param>
    public BattleVfxManager(SceneObject poolRoot, IAddressableResourceService addressableResourceService, IReadOnlySet<string> uniqueCharacterArtIds)
    {
        // CreatePool and CreatePools read both fields, so they are set before the first pool is
        // made.
        ArgumentNullException.ThrowIfNull(poolRoot);
        (_poolRoot, _addressableResourceService) = (poolRoot, addressableResourceService);
        HudVfxManager = new(poolRoot, addressableResourceService);
        EnemyVfxManager = new(poolRoot, addressableResourceService, BattleVfxVariables.EnemyKey);
        CharacterVfxManager = new(poolRoot, addressableResourceService, BattleVfxVariables.CharacterKey);
        // Keep is passed over here: the tasks of these three are read by LoadingTask itself, after
        // their injection, and not stored now.
        _pools.AddRange([HudVfxManager, EnemyVfxManager, CharacterVfxManager]);

        GemProjectileTrailVfxPool = CreatePool<EffectAnimatorController>("Battle/VFX_AttackGemTrail");
        // Asks for a stock of twenty in advance; the default is none.
        MatchActiveVfxPool = CreatePool<EffectAnimatorController>("Battle/VFX_MatchEffect_Active", 20);
        MatchPassiveVfxPool = CreatePool<VfxController>("Battle/VFX_MatchEffect_Passive", 20);
        MatchPiercingVfxPool = CreatePool<GemVfxController>("Battle/VFX_MatchEffect_MultiMatch_Vertical");
        MatchSmallPiercingVfxPool = CreatePool<GemVfxController>("Battle/VFX_MatchEffect_MultiMatch_Vertical_Small");
        MatchSweepingVfxPool = CreatePool<GemVfxController>("Battle/VFX_MatchEffect_MultiMatch_Horizontal");
        ManaFromGemsVfxPool = CreatePool<GemVfxController>("Battle/VFX_Mana");
        EnemyFootprintPool = CreatePool<FootprintController>("Battle/Enemy_Footprint_Prefab");
        _matchExtraActivatedVfxPool = CreatePool<FactionColorVfxController>("Battle/VFX_MatchEffect_Extra", 20);

        // One variant for each gem colour; the set drops any that two colours share.
        var defaultGemVariants = Enum.GetValues<FactionColor>().Select(BattleVfxVariables.GetDefaultGemVariant).ToHashSet();
        // A hero without a template has no pool here, hence the HasPoolFor check before the lease.
        _characterSpecificGemActivationVfxPools = CreatePools<VfxController>("Battle/AbilityEffects/VFX_GemActivation_{0}", uniqueCharacterArtIds);
        _gemActivationVfxPools = CreatePools<GemActivationEffectController>("Battle/AbilityEffects/VFX_GemActivation_{0}", defaultGemVariants);
        // Holds the heroes' own variants beside the default ones, so that SpawnGemColorChangeVfx
        // can fall back within one dictionary.
        _gemColorChangeVfxPools = CreatePools<VfxController>("Battle/AbilityEffects/VFX_ChangeGemColor_{0}", uniqueCharacterArtIds.Union(defaultGemVariants).ToHashSet());
        _specialGemCreationVfxPool = CreatePool<FactionColorVfxController>("Battle/AbilityEffects/VFX_SpecialGem_Creation");
        _specialGemMatchReactionVfxPool = CreatePool<FactionColorVfxController>("Battle/AbilityEffects/VFX_SpecialGem_Activation_TargetingCharacter");
        _empoweredGemCreationVfxPool = CreatePool<FactionColorVfxController>("Battle/AbilityEffects/VFX_Empowered_Creation");
        _crackedGemCreationVfxPool = CreatePool<FactionColorVfxController>("Battle/AbilityEffects/VFX_Cracked_Creation");

        // Goes through Keep directly, since CreatePool and CreatePools build other types of pool.
        _deathVfxPools = Keep(new EnumVariantPool<AnchoredVfxController, EnemyDeathVfxId>("Battle/VFX_EnemyDeath_{0}", poolRoot, addressableResourceService, null), pool => pool.LoadingTask);
        _attackProjectileVfxPool = CreatePool<EffectMesh>("Battle/VFX_AttackProjectile");
        _abilityGemCreationProjectileVfxPool = CreatePool<FactionGradientEffectMesh>("Battle/AbilityEffects/VFX_SpecialGem_Projectile_Creation");
        _abilityGemCharacterReactionProjectileVfxPool = CreatePool<FactionGradientEffectMesh>("Battle/AbilityEffects/VFX_SpecialGem_Projectile_Activation");
        _empoweredGemCreationProjectileVfxPool = CreatePool<FactionGradientEffectMesh>("Battle/AbilityEffects/VFX_Empowered_Projectile");
        _crackedGemCreationProjectileVfxPool = CreatePool<FactionGradientEffectMesh>("Battle/AbilityEffects/VFX_Cracked_Projectile");
        // The faction keys must match FactionColor.ToString(), by which
        // SpawnColorSpecificEnemyImpactVfx leases.
        _abilityImpactVfxPools = CreatePools<AnchoredVfxController>(
            "Battle/AbilityEffects/Enemy/VFX_Impact_{0}", uniqueCharacterArtIds.Union(BattleVfxVariables.FactionColorKeys).ToHashSet());
        _abilitySummonVfxPools = CreatePools<AnchoredVfxController>(
            "Battle/AbilityEffects/Enemy/VFX_AbilityEffect_SummonEnemy_{0}", new HashSet<string> { BattleVfxVariables.SummonSourceKey, BattleVfxVariables.SummonTargetKey });
        _enemyAttackVfxPool = CreatePool<AnchoredVfxController>("VFX/VFX_EnemyAttack_Strike");
        // The load starts at once and its task is stored, so a failure reaches whoever awaits
        // LoadingTask.
        _loadingTasks.Add(LoadFullScreenFlashAsync());
    }

    public HudVfxManager HudVfxManager { get; }

    public EntityVfxManager EnemyVfxManager { get; }

    public EntityVfxManager CharacterVfxManager { get; }

    public ObjectPool<EffectAnimatorController> GemProjectileTrailVfxPool { get; }

    public ObjectPool<EffectAnimatorController> MatchActiveVfxPool { get; }

    public ObjectPool<VfxController> MatchPassiveVfxPool { get; }

    public ObjectPool<GemVfxController> MatchPiercingVfxPool { get; }

    public ObjectPool<GemVfxController> MatchSmallPiercingVfxPool { get; }

    public ObjectPool<GemVfxController> MatchSweepingVfxPool { get; }

    public ObjectPool<GemVfxController> ManaFromGemsVfxPool { get; }

    public ObjectPool<FootprintController> EnemyFootprintPool { get; }

    public EnumVariantPool<ReactiveAbilityStatusTextController, FactionColor> EnemyReactiveAbilityActivationVfxPools { get; private set; } = null!;

    /// <summary>Ends when every effect can be used; ask for it after the injection.</summary>
    public Task LoadingTask => Task.WhenAll([HudVfxManager.LoadingTask, EnemyVfxManager.LoadingTask, CharacterVfxManager.LoadingTask, .. _loadingTasks]);

    /// <summary>
    /// Must run before LoadingTask is read: that property copies _loadingTasks at the moment of
    /// reading, so a task taken earlier would end without waiting for the three pools added here.
    /// It is meant for a single call, as a second one would create these pools again and keep both
    /// sets in the lists.
    /// </summary>
    public void OnDependencyInjectionCompleted()
    {
        _iocContainer.Inject(HudVfxManager);
        _iocContainer.Inject(EnemyVfxManager);
        _iocContainer.Inject(CharacterVfxManager);
        // By now _iocContainer is set, so this pool and the two that CreatePool makes below
        // receive it.
        EnemyReactiveAbilityActivationVfxPools = Keep(
            new EnumVariantPool<ReactiveAbilityStatusTextController, FactionColor>(
                "Battle/VFX_AbilityEffect_Reactive_Enemy_{0}_Activation", _poolRoot, _addressableResourceService, _iocContainer),
            pool => pool.LoadingTask);
        _specialGemCharacterImpactVfxPool = CreatePool<GemAbilityImpactVfxController>("Battle/AbilityEffects/Character/VFX_SpecialGem_Impact");
        _specialGemEnemyImpactVfxPool = CreatePool<GemAbilityImpactVfxController>("Battle/AbilityEffects/Enemy/VFX_SpecialGem_Impact");
    }

    /// <summary>
    /// Disposes in the order of creation, the inner managers first.
    /// </summary>
    public void Dispose()
    {
        foreach (var pool in _pools) pool.Dispose();
        // The flash belongs to no pool, so its object is released by itself.
        _addressableResourceService.ReleaseResource(_fullScreenDamageEffect?.Owner);
    }

    async Task LoadFullScreenFlashAsync()
    {
        var flash = await _addressableResourceService.InstantiateAsync("Battle/DamageFlash", _poolRoot, CancellationToken.None);
        // Both a missing object and one without a FullScreenFlash end in this exception, which
        // faults the stored task.
        _fullScreenDamageEffect = flash?.Get<FullScreenFlash>() ?? throw new InvalidOperationException("Battle/DamageFlash has no flash.");
    }

    /// <summary>Before the injection nothing is injected into the instances, and what is created then needs nothing.</summary>
    ObjectPool<T> CreatePool<T>(string path, int initialStock = 0) where T : Component =>
        Keep(new ObjectPool<T>(path, _poolRoot, _addressableResourceService, initialStock, _iocContainer), pool => pool.LoadingTask!);

    /// <summary>Variants that nobody has drawn get no pool.</summary>
    VariantPoolDictionary<T> CreatePools<T>(string pathFormat, IReadOnlySet<string> variants) where T : Component =>
        Keep(new VariantPoolDictionary<T>(pathFormat, variants, _poolRoot, _addressableResourceService, errorTolerant: true, null), pool => pool.LoadingTask);

    /// <summary>
    /// Enters the pool in both lists and returns it, so that creation and assignment fit one
    /// expression. The task is fetched through a delegate because TPool is known here only as
    /// IDisposable. It is read once, right away, so a pool must have its loading task by the time
    /// its constructor returns.
    /// </summary>
    TPool Keep<TPool>(TPool pool, Func<TPool, Task> loadingTask) where TPool : IDisposable
    {
        _pools.Add(pool);
        _loadingTasks.Add(loadingTask(pool));
        return pool;
    }
}
