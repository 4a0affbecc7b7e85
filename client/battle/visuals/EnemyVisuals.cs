namespace Corvel.Common;

using System.Numerics;

/// <summary>The figure of an enemy: where it stands in the picture, how it acts, and how it shows what happens to it.</summary>
public sealed class EnemyVisuals : Component, IEntityStructure
{
    /// <summary>The height that its bars take above it.</summary>
    const float HudWorldHeight = 0.57f;

    /// <summary>For tails and hats that sway.</summary>
    const float RoomToSway = 0.15f;

    const float AttackAnimationInterruptionByDamageThresholdSec = 0.5f;

    [Inject] ILoggingService? _loggingService;

    [Setting] SceneObject _root = null!;
    [Setting] BlobShadowController? _blobShadow;
    [Setting] SceneObject? _topTransform;

    /// <summary>Takes the place of the common effect of <see cref="DeathVfx"/>.</summary>
    [Setting] VfxController? _deathAnimation;
    [Setting] EnemyDeathVfxId _deathVfx = EnemyDeathVfxId.Medium;
    [Setting] HollowedEnemyEffectsController? _hollowedVfxController;
    [Setting] float _glitchTime = 0.1f;
    [Setting] float _glitchRevertDelay = 2;
    [Setting] float _noAnimatorAttackDelay = 0.2f;
    [Setting] float _attackAnimationTimeoutSec = 4;

    Renderer[] _spriteRenderers = [];
    Figure[] _figures = [];
    ParticleRenderer[] _particleSystemRenderers = [];
    FigureMaterials _materials = null!;
    IEnemyAnimationController? _animation;
    SceneObject? _centerTransform;
    SortingGroup? _sortingGroup;

    /// <summary>Exists while the blow of an attack is awaited.</summary>
    object? _awaitedBlow;
    double _previousDamageTimeStamp = double.MinValue;

    [NotCopied] public float EntityWidth { get; private set; }

    [NotCopied] public float EntityHeight { get; private set; }

    [NotCopied] public string EntitySortingLayer { get; private set; } = SortingLayers.Default;

    public Vector3 RootOffset => _root.WorldPosition - Owner.WorldPosition;

    /// <summary>Where it stands on the ground.</summary>
    public Vector3 RootPosition => _root.WorldPosition;

    public EnemyDeathVfxId DeathVfx => _deathVfx;

    public bool HasCustomDeathAnimation => _deathAnimation is not null;

    public bool AttackAnimationWasInterrupted => Time.Now - _previousDamageTimeStamp < AttackAnimationInterruptionByDamageThresholdSec;

    public SceneObject GetAnchorById(EntityAnchorId anchorId) => anchorId switch
    {
        EntityAnchorId.Root => _root,
        EntityAnchorId.Center => _centerTransform!,
        EntityAnchorId.Top => _topTransform!,
        _ => throw new ArgumentException($"No anchor transform found for enemy {Owner.Name} with anchor id {anchorId}"),
    };

    // --- Set-up ---

    public void Init(int rowIndex, float enemyWorldWidth, float enemyWorldHeight)
    {
        _sortingGroup = Owner.GetOrAdd<SortingGroup>();
        _blobShadow?.Init();
        SetSortingLayer($"EnemyRow{rowIndex}");
        (EntityWidth, EntityHeight) = (enemyWorldWidth, enemyWorldHeight);
        _centerTransform = SceneObject.Create("center", Owner);
        _centerTransform.WorldPosition = RootPosition + new Vector3(0, enemyWorldHeight - HudWorldHeight, 0);
    }

    public void SetSortingLayer(string layer)
    {
        _sortingGroup?.SortingLayer = layer;
        foreach (var renderer in _spriteRenderers) renderer.SortingLayer = layer;
        _deathAnimation?.SetSortingLayers(layer, renderOnTop: true);
        foreach (var renderer in _particleSystemRenderers) renderer.SortingLayer = layer;
        EntitySortingLayer = layer;
        _hollowedVfxController?.SetSortingLayers(layer);
    }

    /// <summary>The mist of the Netherside stands around its knees and shines on it from below.</summary>
    public void StandInMist(HollowedEnemyEffectsController mist)
    {
        _hollowedVfxController = mist;
        _materials.UseShader(HollowedMaterialController.HollowedShader);
        _materials.Add(mist.Owner.AllInChildren<Renderer>(includeInactive: true));
        mist.Owner.LocalPosition = _root.LocalPosition;
        mist.Owner.LocalScale = new(EntityWidth, 1, 1);
        mist.SetSortingLayers(EntitySortingLayer);
        Owner.Add<HollowedMaterialController>();
    }

    /// <summary>How far it has to step aside to be seen whole: figures are wider than their cells.</summary>
    /// <param name="room">How much of the picture stays free at its edges.</param>
    public float GetWayInto(Rect view, float room = RoomToSway)
    {
        var (left, right) = (0f, 0f);
        foreach (var figure in _figures)
        {
            if (!figure.IsActiveAndEnabled || figure.VisibleBounds is not { } bounds) continue;
            (left, right) = (Math.Max(left, view.X + room - bounds.X), Math.Max(right, bounds.XMax + room - view.XMax));
        }
        return left - right;
    }

    /// <summary>Hides who it is.</summary>
    public void SetSilhouetteMaterial(Material mat)
    {
        foreach (var renderer in _spriteRenderers) renderer.Material = mat;
        _hollowedVfxController?.SetSortingLayers(SortingLayers.Default);
    }

    /// <summary>From where it stands now on, its shadow stays on the ground.</summary>
    public void EnableShadow()
    {
        _blobShadow ??= Owner.InChildren<BlobShadowController>();
        if (_blobShadow is null) return;
        _blobShadow.Owner.SetActive(true);
        _blobShadow.Owner.LocalScale = new(EntityWidth, 1, 1);
        _blobShadow.Init();
    }

    // --- What it does ---

    /// <summary>A hit breaks off an attack, so that the turn does not wait for its blow.</summary>
    public void AnimateDamage()
    {
        _awaitedBlow = null;
        _previousDamageTimeStamp = Time.Now;
        _animation?.AnimateDamage();
    }

    /// <summary>Somebody has poked it. It does not let that spoil an attack.</summary>
    public void Flinch()
    {
        if (_awaitedBlow is null) _animation?.AnimateDamage();
    }

    /// <summary>Ends at the moment of the blow.</summary>
    /// <exception cref="InvalidOperationException">The blow of an earlier attack is still awaited.</exception>
    public async Task AnimateAttackAsync(bool isAbility, CancellationToken cancelToken)
    {
        if (_animation is null)
        {
            await AsyncUtilities.WaitForSecondsAsync(_noAnimatorAttackDelay, cancelToken);
            return;
        }
        if (_awaitedBlow is not null)
            throw new InvalidOperationException($"{Owner.Name} previous attack is still animating!");
        _animation.AnimateAttack(isAbility);
        if (!AttackAnimationWasInterrupted) await WaitForBlowAsync(cancelToken);
    }

    public async Task AnimateReactionAsync(Color color, float flashTime, CancellationToken cancelToken)
    {
        FlashColorWithRevert(color, flashTime);
        await AnimateAttackAsync(isAbility: true, cancelToken);
    }

    /// <summary>Called by the clip of the attack.</summary>
    public void OnAttackConnect() => _awaitedBlow = null;

    /// <summary>The effect stays behind when the figure goes.</summary>
    public void PlayDeathAnimation(Action onDone)
    {
        var effect = _deathAnimation!;
        effect.Owner.SetParent(null, keepWorld: true);
        effect.Owner.SetActive(true);
        effect.Init(() =>
        {
            effect.Owner.Destroy();
            onDone();
        });
    }

    /// <summary>It forgets a blow that it has not struck.</summary>
    public void StopAnimations()
    {
        Tweens.Kill(Owner);
        _awaitedBlow = null;
        _materials.SetColor(FigureMaterials.FlashColor, FigureMaterials.NoFlash);
        _materials.SetFloat(FigureMaterials.GlitchAmount, 0);
    }

    // --- How it looks ---

    /// <summary>It fades, flashes or flickers.</summary>
    public bool IsChanging => Tweens.IsChanging(Owner);

    public void FlashColorWithRevert(Color color, float time) =>
        AnimateFlashColor(color, time).ChainOnComplete(() => AnimateFlashColor(FigureMaterials.NoFlash, time));

    public TweenSequence AnimateFlashColor(Color color, float time) => _materials.ToColor(FigureMaterials.FlashColor, color, time);

    public Tween AnimateAlpha(float from, float to, float duration)
    {
        SetAlpha(from);
        var tween = Tweens.Value(() => from, SetAlpha, to, duration);
        tween.Target = Owner;
        return tween;
    }

    public void SetAlpha(float alpha) => _materials.SetFloat(FigureMaterials.Alpha, alpha);

    public TweenSequence AnimateGlitch() => _materials.ToFloatAndBack(FigureMaterials.GlitchAmount, 1, _glitchTime, _glitchRevertDelay);

    public TweenSequence AnimateTemporaryEffectColor(Color color) =>
        _materials.ToColorAndBack(FigureMaterials.FlashColor, color, _glitchTime, _glitchRevertDelay);

    protected override void OnWake()
    {
        if (_root is null) throw new NullReferenceException($"_root is null for enemy {Owner.Name}!");
        _animation = Get<IEnemyAnimationController>();
        _hollowedVfxController ??= Get<HollowedEnemyEffectsController>();
        var renderers = Owner.AllInChildren<Renderer>(includeInactive: true);
        _particleSystemRenderers = [.. renderers.OfType<ParticleRenderer>()];
        _spriteRenderers = [.. renderers.Where(renderer => renderer is not ParticleRenderer && renderer.Get<BlobShadowController>() is null)];
        _figures = [.. renderers.OfType<Figure>()];
        _materials = new(_spriteRenderers, Owner);
        _deathAnimation?.Owner.SetActive(false);
        if (_topTransform is not null) return;
        _topTransform = SceneObject.Create("top", Owner);
        _topTransform.WorldPosition = Owner.WorldPosition + RootOffset * new Vector3(1, -1, -1);
    }

    protected override void OnDestroyed() => _awaitedBlow = null;

    /// <summary>Gives up after a while, so that no figure can hold up the turn.</summary>
    async Task WaitForBlowAsync(CancellationToken cancelToken)
    {
        var blow = _awaitedBlow = new();
        try
        {
            if (!await AsyncUtilities.TryWaitForConditionAsync(() => _awaitedBlow != blow, cancelToken, _attackAnimationTimeoutSec))
                _loggingService?.Error(() => $"{Owner.Name} was waiting for attack to finish for more than {_attackAnimationTimeoutSec} seconds.");
        }
        finally
        {
            // The next attack must not find this one in its way.
            if (_awaitedBlow == blow) _awaitedBlow = null;
        }
    }
}
