/*
 * Builds and owns the pools for portrait effects, floating texts and signs, in two stages. The
 * constructor makes the damage, heal and ability-ready pools, which work without the container;
 * OnDependencyInjectionCompleted makes the others once the container is there. All of them share
 * one root and one resource service. LoadingTask gathers the loading of both stages, so it can be
 * read only after the second, while Dispose also copes with a manager that was never injected.
 */
namespace Corvel.Battle;

/// <summary>The effects on portraits, and every text and sign that floats over the interface of a battle.</summary>
public sealed class HudVfxManager : INotifyInjection, IDisposable
{
    readonly SceneObject _poolRoot;
    readonly IAddressableResourceService _addressableResourceService;

    /// <summary>
    /// Null until the injection, which Dispose takes as the sign that the second stage never came.
    /// </summary>
    [Inject] IocContainer _iocContainer = null!;

    public HudVfxManager(SceneObject poolRoot, IAddressableResourceService addressableResourceService)
    {
        // Checked first, because the root for all pools is made below this object on the next
        // line.
        ArgumentNullException.ThrowIfNull(poolRoot);
        (_poolRoot, _addressableResourceService) = (CanvasPoolRoot.Below(poolRoot), addressableResourceService);
        // CreatePool passes on the container field, which is still null during construction. A
        // component that needs injected members therefore belongs in the second stage.
        CharacterDamageImpactPool = CreatePool<VfxController>("Battle/HudVfx/VFX_PlayerDamage", 0);
        CharacterHealVfxPool = CreatePool<VfxController>("Battle/HudVfx/VFX_AbilityEffect_Heal_Big", 0);
        // One path pattern covers the variants by FactionColor, with {0} standing for the colour.
        // The closing null is the container, which these effects do without.
        CharacterAbilityReadyActiveVfxPools = new("Battle/VFX_AbilityEffect_{0}_Ready_Activation", _poolRoot, addressableResourceService, null);
        CharacterAbilityReadyPassiveVfxPools = new("Battle/VFX_AbilityEffect_{0}_Ready_Passive", _poolRoot, addressableResourceService, null);
    }

    public ObjectPool<VfxController> CharacterDamageImpactPool { get; }

    public ObjectPool<VfxController> CharacterHealVfxPool { get; }

    public EnumVariantPool<VfxController, FactionColor> CharacterAbilityReadyActiveVfxPools { get; }

    /// <summary>Loops that stay until someone gives them back.</summary>
    public EnumVariantPool<Rectangle, FactionColor> CharacterAbilityReadyPassiveVfxPools { get; }

    /// <summary>
    /// Null until the injection in spite of its type, like the other pools with a private setter.
    /// </summary>
    public ObjectPool<NumericTextEffectController> NumericDamageEffectTextPool { get; private set; } = null!;

    public ObjectPool<DamageTypeTextEffectController> WeakDamageEffectTextPool { get; private set; } = null!;

    public ObjectPool<DamageTypeTextEffectController> StrongDamageEffectTextPool { get; private set; } = null!;

    public ObjectPool<DamageTypeTextEffectController> EmpoweredDamageEffectTextPool { get; private set; } = null!;

    public ObjectPool<DamageTypeTextEffectController> CrackedDamageEffectTextPool { get; private set; } = null!;

    public ObjectPool<NumericTextEffectController> HealingEffectTextPool { get; private set; } = null!;

    public ObjectPool<NumericTextEffectController> PoisonEffectTextPool { get; private set; } = null!;

    public ObjectPool<NumericTextEffectController> ThornsEffectTextPool { get; private set; } = null!;

    public ObjectPool<TemporaryEffectIndicator> TemporaryEffectsPanelIndicatorPool { get; private set; } = null!;

    public EnumVariantPool<ReactiveAbilityStatusTextController, FactionColor> ReactiveAbilityActivationVfxPools { get; private set; } = null!;

    /// <summary>Covers everything only after the injection.</summary>
    public Task LoadingTask => Task.WhenAll(
        CharacterDamageImpactPool.LoadingTask!, CharacterHealVfxPool.LoadingTask!,
        CharacterAbilityReadyActiveVfxPools.LoadingTask, CharacterAbilityReadyPassiveVfxPools.LoadingTask,
        NumericDamageEffectTextPool.LoadingTask!,
        WeakDamageEffectTextPool.LoadingTask!, StrongDamageEffectTextPool.LoadingTask!, EmpoweredDamageEffectTextPool.LoadingTask!, CrackedDamageEffectTextPool.LoadingTask!,
        HealingEffectTextPool.LoadingTask!, PoisonEffectTextPool.LoadingTask!, ThornsEffectTextPool.LoadingTask!,
        TemporaryEffectsPanelIndicatorPool.LoadingTask!, ReactiveAbilityActivationVfxPools.LoadingTask);

    /// <summary>
    /// Meant to run once per manager: each run assigns new pools and does not dispose those it
    /// replaces.
    /// </summary>
    public void OnDependencyInjectionCompleted()
    {
        // The five kinds of damage text start with a stock of 5 each; the pools from healing
        // onwards start with 0.
        NumericDamageEffectTextPool = CreatePool<NumericTextEffectController>("Battle/HudVfx/NumericDamageEffectText", 5);
        WeakDamageEffectTextPool = CreatePool<DamageTypeTextEffectController>("Battle/HudVfx/DamageTypeEffectText_Weak", 5);
        StrongDamageEffectTextPool = CreatePool<DamageTypeTextEffectController>("Battle/HudVfx/DamageTypeEffectText_Strong", 5);
        EmpoweredDamageEffectTextPool = CreatePool<DamageTypeTextEffectController>("Battle/HudVfx/DamageTypeEffectText_Empowered", 5);
        CrackedDamageEffectTextPool = CreatePool<DamageTypeTextEffectController>("Battle/HudVfx/DamageTypeEffectText_Cracked", 5);
        HealingEffectTextPool = CreatePool<NumericTextEffectController>("Battle/HudVfx/HealingEffectText", 0);
        PoisonEffectTextPool = CreatePool<NumericTextEffectController>("Battle/HudVfx/PoisonEffectText", 0);
        ThornsEffectTextPool = CreatePool<NumericTextEffectController>("Battle/HudVfx/ThornsEffectText", 0);
        TemporaryEffectsPanelIndicatorPool = CreatePool<TemporaryEffectIndicator>("Battle/HudVfx/TemporaryEffectIndicator", 0);
        // Gets the container, unlike the ability-ready pools, because
        // ReactiveAbilityStatusTextController takes its text face from an injected asset manager.
        ReactiveAbilityActivationVfxPools = new("Battle/VFX_AbilityEffect_Reactive_{0}_Activation", _poolRoot, _addressableResourceService, _iocContainer);
    }

    public void Dispose()
    {
        // These four come from the constructor, so they exist whether or not an injection
        // followed. A new pool has to be disposed in the part that matches its stage, and added to
        // LoadingTask.
        CharacterDamageImpactPool.Dispose();
        CharacterHealVfxPool.Dispose();
        CharacterAbilityReadyActiveVfxPools.Dispose();
        CharacterAbilityReadyPassiveVfxPools.Dispose();
        // What follows came with the injection.
        if (_iocContainer is null) return;
        // From here on the pools are taken as present, which relies on
        // OnDependencyInjectionCompleted having run after the container was set.
        NumericDamageEffectTextPool.Dispose();
        WeakDamageEffectTextPool.Dispose();
        StrongDamageEffectTextPool.Dispose();
        EmpoweredDamageEffectTextPool.Dispose();
        CrackedDamageEffectTextPool.Dispose();
        HealingEffectTextPool.Dispose();
        PoisonEffectTextPool.Dispose();
        ThornsEffectTextPool.Dispose();
        TemporaryEffectsPanelIndicatorPool.Dispose();
        ReactiveAbilityActivationVfxPools.Dispose();
    }

    /// <summary>
    /// Reads the container at the moment of the call, so the stage decides whether a pool gets one.
    /// </summary>
    ObjectPool<T> CreatePool<T>(string path, int initialStock) where T : Component =>
        new(path, _poolRoot, _addressableResourceService, initialStock, _iocContainer);
}
