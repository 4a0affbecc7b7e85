/*
 * Keeps the pools of effects for one kind of fighter and spawns from them for temporary effects,
 * healing and changes of mana. The constructor creates three pools by variant, and the pool of
 * texts follows once injection is complete, so nothing that shows a text may be called before
 * then. Spawn methods choose a variant through BattleVfxVariables, lease it with automatic
 * recycling, and where the effect is anchored pass it through Place. Persistent effects are the
 * exception: the caller holds them and must give them back.
 */
namespace Corvel.Battle;

using System.Numerics;

/// <summary>The effects that play on fighters. Enemies and heroes have one each, with templates of their own.</summary>
public sealed class EntityVfxManager : INotifyInjection, IDisposable
{
    /// <summary>What a text says of a temporary effect.</summary>
    public enum TemporaryEffectEvent
    {
        Added = 0,
        Merged = 1,
        Activated = 2,
        Removed = 3,
    }

    readonly SceneObject _poolRoot;
    readonly IAddressableResourceService _addressableResourceService;
    readonly string _entityKey;
    readonly VariantPoolDictionary<AnchoredVfxController> _tmpEffVfxPools;
    readonly VariantPoolDictionary<AnchoredPersistentVfxController> _tmpEffPersistentVfxPools;
    readonly VariantPoolDictionary<VfxController> _manaAlterationVfxPools;
    /// <summary>
    /// Null until the injection is complete; LoadingTask and SpawnTemporaryTextVfx rely on it being
    /// set.
    /// </summary>
    ObjectPool<TemporaryEffectTextController>? _tmpEffTextVfxPool;

    [Inject] IocContainer _iocContainer = null!;

    public EntityVfxManager(SceneObject poolRoot, IAddressableResourceService addressableResourceService, string entityKey)
    {
        ArgumentNullException.ThrowIfNull(poolRoot);
        (_poolRoot, _addressableResourceService, _entityKey) = (poolRoot, addressableResourceService, entityKey);
        // The doubled braces leave a literal {0} in the string as the slot for the variant, while
        // the entity key is filled in at once. For Enemy the path ends in
        // Enemy/VFX_AbilityEffect_TemporaryEffect_{0}.
        var tmpEffPath = $"Battle/AbilityEffects/{entityKey}/VFX_AbilityEffect_TemporaryEffect_{{0}}";
        _tmpEffVfxPools = CreatePools<AnchoredVfxController>(tmpEffPath, BattleVfxVariables.TmpEffVfxVariantKeys);
        _tmpEffPersistentVfxPools = CreatePools<AnchoredPersistentVfxController>(tmpEffPath, BattleVfxVariables.TmpEffVfxPersistentVariantKeys);
        _manaAlterationVfxPools = CreatePools<VfxController>($"Battle/VFX_AbilityEffect_Mana_{{0}}_{entityKey}", BattleVfxVariables.ManaAlterationVariantKeys);
    }

    /// <summary>Covers everything only after the injection.</summary>
    public Task LoadingTask => Task.WhenAll(
        _tmpEffVfxPools.LoadingTask, _tmpEffPersistentVfxPools.LoadingTask, _manaAlterationVfxPools.LoadingTask, _tmpEffTextVfxPool!.LoadingTask!);

    /// <summary>
    /// Created here and not in the constructor because it takes the container, which is injected
    /// only after construction.
    /// </summary>
    public void OnDependencyInjectionCompleted() =>
        _tmpEffTextVfxPool = new($"Battle/HudVfx/VFX_TemporaryEffectText_{_entityKey}", CanvasPoolRoot.Below(_poolRoot), _addressableResourceService, 5, _iocContainer);

    public void SpawnTemporaryEffectStartVfx(TemporaryEffectId effectId, IEntityStructure entityStructure, SceneObject hudAnchor)
    {
        var variant = BattleVfxVariables.GetTmpEffStartSpecificVariant(effectId);
        // An effect without a pool for its own start falls back to the one shared by its kind,
        // Buff_Start or Debuff_Start.
        if (!_tmpEffVfxPools.HasPoolFor(variant)) variant = BattleVfxVariables.GetTmpEffStartGenericVariant(effectId);
        Place(_tmpEffVfxPools.LeaseWithAutoRecycle(variant, null), entityStructure);
        SpawnTemporaryTextVfx(effectId, entityStructure, hudAnchor, TemporaryEffectEvent.Added);
    }

    /// <param name="midCascade">The effect acts while gems still fly, and must not hide them.</param>
    public AnchoredVfxController SpawnTemporaryEffectActivationVfx(TemporaryEffectId effectId, IEntityStructure entityStructure, SceneObject hudAnchor, bool midCascade)
    {
        var variant = midCascade ? BattleVfxVariables.GetTmpEffActivationMidCascadeVariant(effectId) : BattleVfxVariables.GetTmpEffActivationVariant(effectId);
        var effect = Place(_tmpEffVfxPools.LeaseWithAutoRecycle(variant, _poolRoot), entityStructure);
        // Poison gets no text here, though its effect still plays; an undefined id throws, by
        // which time the effect is already leased.
        if (ActivationRequiresVfxText(effectId))
            SpawnTemporaryTextVfx(effectId, entityStructure, hudAnchor, TemporaryEffectEvent.Activated);
        return effect;
    }

    public void SpawnTemporaryEffectRemoveVfx(TemporaryEffectId effectId, IEntityStructure entityStructure, SceneObject hudAnchor)
    {
        Place(_tmpEffVfxPools.LeaseWithAutoRecycle(BattleVfxVariables.GetTmpEffRemoveVariant(effectId), _poolRoot), entityStructure);
        SpawnTemporaryTextVfx(effectId, entityStructure, hudAnchor, TemporaryEffectEvent.Removed);
    }

    /// <summary>The effect that stays while the fighter is under the temporary effect; none if nothing is to be seen of it.</summary>
    public AnchoredPersistentVfxController? TrySpawnTemporaryEffectPersistentVfx(TemporaryEffectId effectId, IEntityStructure entityStructure)
    {
        var variant = BattleVfxVariables.GetTmpEffPersistenVariant(effectId);
        if (!_tmpEffPersistentVfxPools.HasPoolFor(variant)) return null;
        // A plain lease without automatic recycling: the effect stays out until
        // RecycleTemporaryEffectPersistentVfx is called with it.
        var effect = _tmpEffPersistentVfxPools.Lease(variant, _poolRoot);
        effect.SetSortingLayers(entityStructure.EntitySortingLayer, renderOnTop: true);
        // Attached to the anchor, unlike the passing effects in Place, because it has to stay with
        // the fighter for as long as the temporary effect lasts.
        effect.AnchorToEntity(entityStructure, attachTransformToAnchor: true);
        return effect;
    }

    /// <summary>
    /// Moves the effect from the fighter's anchor to the pool root and keeps its place in the
    /// world. It is still leased afterwards.
    /// </summary>
    public void DetachTemporaryEffectPersistentVfx(AnchoredPersistentVfxController vfx) => vfx.Owner.SetParent(_poolRoot, keepWorld: true);

    public void RecycleTemporaryEffectPersistentVfx(AnchoredPersistentVfxController vfx) => _tmpEffPersistentVfxPools.Recycle(vfx);

    public void SpawnAlterManaVfx(int manaDifference, FactionColor faction, SceneObject attachTo)
    {
        if (manaDifference == 0) return;
        // The faction counts only for a gain: a difference of -3 gives Decrease for every faction,
        // while +2 gives Increase_ followed by the faction's name.
        var variant = manaDifference < 0 ? BattleVfxVariables.ManaDecreaseKey : BattleVfxVariables.GetManaIncreaseVariant(faction);
        _manaAlterationVfxPools.LeaseWithAutoRecycle(variant, attachTo, attachTo.WorldPosition);
    }

    /// <summary>
    /// Borrows the activation effect of Regen for any healing, and shows no text with it.
    /// </summary>
    public AnchoredVfxController SpawnHealingVfx(IEntityStructure entityStructure) =>
        Place(_tmpEffVfxPools.LeaseWithAutoRecycle(BattleVfxVariables.GetTmpEffActivationVariant(TemporaryEffectId.Regen), _poolRoot), entityStructure);

    public void SpawnTemporaryTextVfx(TemporaryEffectId effectId, IEntityStructure targetEntity, SceneObject anchor, TemporaryEffectEvent eventType)
    {
        var text = _tmpEffTextVfxPool!.Lease(anchor);
        text.Owner.LocalPosition = Vector3.Zero;
        // The text gets its own way back to the pool as a callback, so the caller keeps no
        // reference to it.
        text.InitText(effectId, targetEntity, eventType, () => _tmpEffTextVfxPool.Recycle(text));
        // Only an anchor that carries a TextColumn assigns the text a line to rest at; for others
        // this step is skipped.
        if (anchor.Get<TextColumn>() is { } column) text.ComeToRestAt(column.PlaceLine(text, text.Seconds));
    }

    /// <summary>Poison comes with a number of its own.</summary>
    public static bool ActivationRequiresVfxText(TemporaryEffectId id) => Enum.IsDefined(id)
        ? id != TemporaryEffectId.Poison
        : throw new ArgumentException($"Cant asses if {nameof(TemporaryEffectId)} {id} needs TextVfx or not.");

    public void Dispose()
    {
        _tmpEffVfxPools.Dispose();
        _tmpEffPersistentVfxPools.Dispose();
        _manaAlterationVfxPools.Dispose();
        // May still be null if the manager is disposed before its injection was completed.
        _tmpEffTextVfxPool?.Dispose();
    }

    /// <summary>
    /// The pools by variant get no instance injector, whereas the pool of texts is given the
    /// container.
    /// </summary>
    VariantPoolDictionary<T> CreatePools<T>(string path, IReadOnlySet<string> variants) where T : Component =>
        new(path, variants, _poolRoot, _addressableResourceService, errorTolerant: true, instanceInjector: null);

    /// <summary>
    /// Sets the sorting layer to the fighter's own, then anchors the effect without attaching it,
    /// and returns it so that calls can be chained.
    /// </summary>
    static AnchoredVfxController Place(AnchoredVfxController effect, IEntityStructure entityStructure)
    {
        effect.SetSortingLayers(entityStructure.EntitySortingLayer, renderOnTop: true);
        effect.AnchorToEntity(entityStructure, attachTransformToAnchor: false);
        return effect;
    }
}
