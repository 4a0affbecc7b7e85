/*
 * Drives one enemy's figure, bars and plate from its entrance to its death. InitAsync has to
 * finish first: it builds the parts and leaves the figure unseen until AnimateSpawn or
 * CheckModelAndViewInSync shows it. Actions that use Track hold _currentAnimationSequence while
 * they run, and ClearCurrentSequence frees it; WaitCurrentAnimationFinishedAsync watches the same
 * field. Hits and AnimateRemoval take that field over without asking. AnimateDeathFade reports
 * twice, by DeathFadeDone when the figure has faded and by the callback from InitAsync when the
 * death has been shown.
 */
namespace Corvel.Battle.Enemy;

using System.Numerics;

/// <summary>
/// One enemy on the screen: its figure, its bars and the plate below it. What it does for itself (an attack, its end) waits
/// for its turn and refuses to begin over something else; hits interrupt everything.
/// </summary>
public sealed partial class CombatEnemy : Component
{
    const float EnemyPreviousAnimationFinishTimeoutSec = 2;

    [Inject] IReadOnlyBattleModel _battleModel = null!;
    [Inject] BattleVfxManager _battleVfxManager = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] OrthoCameraScaler _orthoCameraScaler = null!;
    [Inject] IAddressableResourceService _addressableResourceLookupService = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ILoggingService _logger = null!;
    [Inject] ICharacterProvider _characterProvider = null!;
    [Inject] PlayerModel _player = null!;

    /// <summary>What holds for every enemy whose figure brings nothing of its own.</summary>
    [Setting] CombatEnemyOverrides _motion = null!;
    [Setting] EnemyHud _hudPrefab = null!;
    [Setting] SceneObject _hudRoot = null!;

    /// <summary>Around the knees of those behind the copper gate.</summary>
    [Setting] HollowedEnemyEffectsController _mistPrefab = null!;

    EnemyVisuals _enemyVisuals = null!;
    EnemyHud _enemyHud = null!;
    FootprintController _footprint = null!;
    TemporaryEffectsVisuals _tmpEffVisuals = null!;
    /// <summary>
    /// Both lists are empty until InitAsync fills them, and are taken once: renderers added later
    /// are not in them.
    /// </summary>
    Renderer[] _cachedHudRenderers = [];
    Renderer[] _cachedRenderers = [];
    SortingGroup? _sortingGroup;
    Action<string> _onDeathAnimationDone = null!;
    /// <summary>
    /// Where the root rests, already moved sideways into the picture. The entrance ends here, the
    /// sync check puts the enemy back here, and OnLateUpdate takes its X from here.
    /// </summary>
    Vector3 _place;

    /// <summary>What the enemy is doing.</summary>
    Tween? _currentAnimationSequence;
    /// <summary>
    /// Serves the message of ThrowIfAnimating; whether the enemy is busy is judged by the tween
    /// alone.
    /// </summary>
    string? _currentSequenceName;

    /// <summary>The enemy has gone from the board.</summary>
    public event Action<CombatEnemy>? DeathFadeDone;

    /// <summary>
    /// Null until InitAsync, which sets it once and uses it to refuse a second call.
    /// </summary>
    public EnemyBattleModel EnemyModel { get; private set; } = null!;

    /// <summary>As far as the player has seen; the object itself may live on for a while.</summary>
    public new bool IsAlive { get; private set; }

    public IEnemyHud Hud => _enemyHud;

    public Canvas[] HudCanvases => _enemyHud.Canvases;

    public IReadOnlyList<Renderer> HudRenderers => _cachedHudRenderers;

    public IReadOnlyList<Renderer> Renderers => _cachedRenderers;

    public SortingGroup? SortingGroup => _sortingGroup;

    public Vector3 RootPosition => _enemyVisuals.RootPosition;

    public SceneObject EnemyCenter => _enemyVisuals.GetAnchorById(EntityAnchorId.Center);

    // --- It enters ---

    /// <param name="worldBounds">The cells that it stands on.</param>
    /// <param name="hudFollowPos">Where its bars stand.</param>
    /// <param name="onDeathAnimationDone">Told its id when its death has been shown.</param>
    public async Task InitAsync(
        EnemyBattleModel enemyModel, EnemyBattleModelState initialState, (Vector3 Center, Vector3 Extents) worldBounds,
        Vector3 hudFollowPos, Vector2 cellSizeWorld, Action<string> onDeathAnimationDone)
    {
        if (EnemyModel is not null)
            throw new InvalidOperationException("This combat model already has battle model attached");
        EnemyModel = enemyModel;
        Owner.Name = enemyModel.LocalId;
        _onDeathAnimationDone = onDeathAnimationDone;
        // The size of the whole enemy: with cells of 1 by 1.2, one that is 2 wide and 3 high gets
        // 2 by 3.6.
        var (width, height) = (cellSizeWorld.X * enemyModel.Width, cellSizeWorld.Y * enemyModel.Height);
        // The last row that it covers, which also picks the sorting layer of its reaction text.
        var row = enemyModel.BoundingBox.Max.Row;

        _enemyHud = _hudPrefab.Owner.Copy(_hudRoot).Get<EnemyHud>()!;
        _iocContainer.Inject(_enemyHud);
        _enemyHud.Init(enemyModel, initialState, hudFollowPos, width, height, row);

        // The lines below join the figure to the bars and measure it, so they have to wait until
        // it is loaded.
        await InstantiateVisualsAsync(row, width, height);
        _enemyHud.Touched += _enemyVisuals.Flinch;
        _tmpEffVisuals = new(_battleVfxManager.EnemyVfxManager, _enemyVisuals, _enemyHud.Owner);
        _enemyHud.TemporaryEffectPanel.OnEffectUpdated += _tmpEffVisuals.EffectUpdated;
        // Its feet stand on the lower edge of its cells, however many rows it fills.
        Owner.WorldPosition = _place = worldBounds.Center - new Vector3(0, worldBounds.Extents.Y, 0) - _enemyVisuals.RootOffset;
        // First the feet: a centre at height 2 with a half height of 1.5 gives 0.5, less the
        // figure's RootOffset. Only with the root standing there is the way into the picture asked
        // for. It is kept in _place, so that the entrance ends at the corrected spot.
        Owner.WorldPosition = _place += new Vector3(_enemyVisuals.GetWayInto(_orthoCameraScaler.WorldBounds!.Bounds), 0, 0);
        _enemyVisuals.EnableShadow();

        _footprint = _battleVfxManager.EnemyFootprintPool.Lease(Owner);
        // The plate gets the bounds of the cells and not _place, so it marks the cells even if the
        // figure was moved sideways.
        _footprint.Init(worldBounds);

        // Taken after the bars, the figure and its mist exist, and with inactive children, so that
        // parts switched on later are known too.
        _cachedHudRenderers = [.. _enemyHud.Owner.AllInChildren<Renderer>(includeInactive: true)];
        _cachedRenderers = [.. Owner.AllInChildren<Renderer>(includeInactive: true)];
        _sortingGroup = Owner.InChildren<SortingGroup>();
        // Set last: an enemy whose loading fails never counts as alive.
        IsAlive = true;
    }

    /// <param name="summoned">Called by another enemy, amid the battle.</param>
    public void AnimateSpawn(bool summoned)
    {
        // These three are null until InitAsync has made them, so an entrance played too early
        // stops here.
        ArgumentNullException.ThrowIfNull(_enemyVisuals);
        ArgumentNullException.ThrowIfNull(_footprint);
        ArgumentNullException.ThrowIfNull(_enemyHud);
        _enemyVisuals.AnimateAlpha(_motion.FadeInAlphaFrom, 1, _motion.FadeInTime);
        _footprint.FadeIn(EnemyModel.Faction, _motion.FadeInTime);
        _enemyHud.FadeIn(_motion.FadeInTime);

        // It starts above its place and small, then falls and grows together. With the default
        // values it has arrived after 0.5 s, while the fade goes on until 0.7 s.
        Owner.WorldPosition = _place + new Vector3(0, _motion.MoveInYOffsetMeters, 0);
        Owner.LocalScale = new(_motion.ScaleInFrom);
        Owner.MoveTo(_place, _motion.MoveInTimeSec);
        Owner.ScaleTo(Vector3.One, _motion.MoveInTimeSec);
        if (summoned) _battleVfxManager.SpawnSummonEnemyTargetVfx(_enemyVisuals);
    }

    public void AnimateDoingSummon() => _battleVfxManager.SpawnSummonEnemySourceVfx(_enemyVisuals);

    /// <summary>Shows it as the rules have it. What moves comes to its end by itself.</summary>
    public void CheckModelAndViewInSync()
    {
        // The bars are put right even if the figure is still moving and the rest is left for
        // later.
        _enemyHud.SyncViewToModel();
        // Only ever raises the flag; an enemy that is dead in the model keeps the value that the
        // hits gave it.
        if (EnemyModel.IsAlive) IsAlive = true;
        // Setting place, size and alpha under a running tween would make the figure jump. After
        // StopAnimations nothing should be left to hold this back.
        if (Tweens.IsChanging(Owner) || _enemyVisuals.IsChanging) return;
        (Owner.WorldPosition, Owner.LocalScale) = (_place, Vector3.One);
        _enemyVisuals.SetAlpha(1);
        // A time of 0 shows bars and plate at once. This also makes an enemy visible that was
        // spawned during a sync and never played its entrance.
        _enemyHud.FadeIn(0);
        _footprint.FadeIn(EnemyModel.Faction, 0);
    }

    /// <summary>Stops what it does and suffers where it is. Nobody is told of an end.</summary>
    public void StopAnimations()
    {
        Tweens.Kill(Owner);
        // Dropped before the figure is stopped, so that EndDamage finds nothing to call should a
        // flash still complete.
        _currentDamageEnd = null;
        ClearCurrentSequence();
        _enemyVisuals.StopAnimations();
    }

    /// <exception cref="TimeoutException">It was still busy after two seconds.</exception>
    public async Task WaitCurrentAnimationFinishedAsync(CancellationToken cancelToken)
    {
        // Anything in the shared field is waited for, the flash of a hit as well as an attack.
        if (await AsyncUtilities.TryWaitForConditionAsync(() => _currentAnimationSequence is null, cancelToken, EnemyPreviousAnimationFinishTimeoutSec))
            return;
        var message = $"Waiting more than {EnemyPreviousAnimationFinishTimeoutSec} for previous enemy animations to finish.";
        _logger.Error(() => $"{nameof(CombatEnemy)}.{nameof(WaitCurrentAnimationFinishedAsync)}: {message}");
        throw new TimeoutException(message);
    }

    // --- It acts ---

    public async Task AnimateBasicAbilityAsync(int numberOfRepetitions, CancellationToken cancelToken)
    {
        // One repetition is a plain attack. Two or more add the flash and the sign of Fury, once,
        // however many follow.
        if (numberOfRepetitions > 1)
        {
            _enemyVisuals.FlashColorWithRevert(FactionVisualColors.PositiveBuff, _motion.ReactiveAbilityFlashTimeSec);
            SpawnActivation(TemporaryEffectId.Fury, midCascade: false);
        }
        await AnimateAbilityStartAsync(isActivatedAbility: false, cancelToken);
    }

    public Task AnimateActivatedAbilityAsync(CancellationToken cancelToken) => AnimateAbilityStartAsync(isActivatedAbility: true, cancelToken);

    /// <summary>Ends at the moment of the blow.</summary>
    public async Task AnimateAbilityStartAsync(bool isActivatedAbility, CancellationToken cancelToken)
    {
        // The field stays taken after the growing is over, until the attack reaches its blow,
        // unless a hit takes it over. The size is not restored here: AnimateAbilityEndAsync has to
        // follow.
        Track($"AnimateAbilityStart-Activated:{isActivatedAbility}-{Owner.Name}", () => Owner.ScaleTo(new(_motion.AttackScale), _motion.AttackScaleTimeSec));
        await _enemyVisuals.AnimateAttackAsync(isActivatedAbility, cancelToken);
        ClearCurrentSequence();
        ShakeBounds(isActivatedAbility);
        _battleVfxManager.SpawnEnemyAttackVfx(_enemyVisuals);
    }

    public Task AnimateAbilityEndAsync()
    {
        // Completed by the tween's end. With the default values that is 0.2 s of delay and 0.5 s
        // of shrinking, so 0.7 s.
        var ended = new TaskCompletionSource();
        Track($"AnimateAbilityEnd-{Owner.Name}", () => new TweenSequence { Target = Owner }
            .AppendInterval(_motion.AttackScaleDownDelaySec)
            .Append(Owner.ScaleTo(Vector3.One, _motion.AttackScaleTimeSec))
            .ChainOnComplete(() =>
            {
                // Before SetResult, which may run the waiting code on the spot: that code may want
                // to start the next animation and would be refused.
                ClearCurrentSequence();
                ended.SetResult();
            }));
        return ended.Task;
    }

    public async Task TriggerReactionAsync(SlotId slot, CancellationToken cancelToken)
    {
        // Refuses to begin over another animation, but does not take the field itself, so
        // WaitCurrentAnimationFinishedAsync does not wait for a reaction.
        ThrowIfAnimating($"AnimateTriggerReaction-{Owner.Name}");
        AnimateReactionText(slot, cancelToken);
        await _enemyVisuals.AnimateReactionAsync(
            FactionVisualColors.GetVisualColor(EnemyModel.Faction), _motion.ReactiveAbilityFlashTimeSec, cancelToken);
    }

    public void AnimateReactionText(SlotId slot, CancellationToken cancelToken)
    {
        var pool = _battleVfxManager.EnemyReactiveAbilityActivationVfxPools;
        // The enemy hops while it is read.
        var text = pool.Lease(EnemyModel.Faction, Owner.Parent);
        text.Owner.WorldPosition = _enemyHud.TextColumn.PlaceLine(text, text.Seconds);
        text.SetText(_localization.CallHabit(_player, EnemyModel.Id, EnemyModel.Level, slot));
        text.SetEnemyRowSortingLayer(EnemyModel.BoundingBox.Max.Row);
        // Not awaited, so the reaction goes on while the text is read. The text returns to its
        // pool through the callback.
        text.AnimateTextAsync(() => pool.Recycle(text), cancelToken).Forget();
    }

    public void ShakeBounds(bool isAbility)
    {
        var (time, amount) = isAbility
            ? (_motion.AbilityScreenShakeTime, _motion.AbilityScreenShakeAmount)
            : (_motion.AttackScreenShakeTime, _motion.AttackScreenShakeAmount);
        // The bounds of the camera shake, not the enemy. By default both kinds last 0.2 s, but an
        // ability shakes by 0.5 and an attack by 0.2. WorldBounds must be set by now.
        _orthoCameraScaler.WorldBounds!.ShakeBounds(time, amount);
    }

    // --- It leaves ---

    /// <param name="autoKilled">It ends by itself, and the battle waits for its end.</param>
    public Task AnimateRemovalAsync(string localId, bool autoKilled)
    {
        // Only the auto kill gives a task that lasts until the fade is over. Otherwise the task is
        // already complete on return, and DeathFadeDone tells of the end.
        if (autoKilled) return AnimateAutoKillAsync(localId);
        AnimateRemoval(localId);
        return Task.CompletedTask;
    }

    public void AnimateRemoval(string localId)
    {
        if (localId != EnemyModel.LocalId)
            throw new ArgumentException($"Local id mismatch animating enemy death: {EnemyModel.LocalId} vs {localId}.");
        // Written straight into the fields and not through Track, so that a removal is not refused
        // while something else runs.
        _currentSequenceName = $"AnimateRemoval-{Owner.Name}";
        _currentAnimationSequence = _enemyVisuals.AnimateFlashColor(new(1, 0, 0), _motion.DamageFlashTime).ChainOnComplete(() =>
        {
            // Needed before the fade, whose Track would otherwise find this red flash still in the
            // field and throw.
            ClearCurrentSequence();
            AnimateDeathFade(onComplete: null);
        });
    }

    public Task AnimateAutoKillAsync(string localId)
    {
        // Asked here as well as in Track, so that a busy enemy is reported under the name of the
        // auto kill.
        ThrowIfAnimating($"AnimateAutoKill-{Owner.Name}");
        if (localId != EnemyModel.LocalId)
            throw new ArgumentException($"Trying to kill the enemy {localId} while it's visual battle model id is different{EnemyModel.LocalId}");
        var gone = new TaskCompletionSource();
        // The task ends with the fade of the figure, not with the death effect, which may last
        // longer.
        AnimateDeathFade(gone.SetResult);
        return gone.Task;
    }

    /// <summary>The figure fades while its death is still to be seen; either may end first.</summary>
    public void AnimateDeathFade(Action? onComplete)
    {
        Track($"AnimateDeathFade-{Owner.Name}", () => _enemyVisuals.AnimateAlpha(1, 0, _motion.FadeOutTimeSec).ChainOnComplete(() =>
        {
            ClearCurrentSequence();
            // The grid answers this by removing the enemy and destroying its object, so nothing
            // after it should count on the object still being there.
            DeathFadeDone?.Invoke(this);
            onComplete?.Invoke();
        }));
        _enemyHud.FadeOut(_motion.FadeOutTimeSec);
        _tmpEffVisuals.EndAll();
        // Copied into locals because the death may be over only after the fade has ended and this
        // object is destroyed. The callbacks then need nothing from it.
        var (localId, report) = (EnemyModel.LocalId, _onDeathAnimationDone);
        if (_enemyVisuals.HasCustomDeathAnimation) _enemyVisuals.PlayDeathAnimation(() => report(localId));
        else _battleVfxManager.SpawnEnemyDeathVfx(_enemyVisuals.DeathVfx, _enemyVisuals, () => report(localId));
    }

    public void ThrowIfAnimating(string newAnimationSequenceName)
    {
        if (_currentAnimationSequence is null) return;
        throw new InvalidOperationException(
            $"Animation {_currentSequenceName} is still running for {EnemyModel.LocalId}, cannot start new animation {newAnimationSequenceName}.");
    }

    /// <summary>
    /// Only forgets the tweens and does not stop them; whoever wants them stopped has to kill them,
    /// as StopAnimations does.
    /// </summary>
    public void ClearCurrentSequence()
    {
        _currentAnimationSequence = _currentDamageAnimationSequence = null;
        _currentSequenceName = null;
    }

    /// <summary>Whoever leaps at the heroes from the edge of the field stays in the picture.</summary>
    protected override void OnLateUpdate()
    {
        // Frames pass while the figure is still loading, and there is nothing to hold in the
        // picture yet.
        if (_enemyVisuals is null) return;
        var place = Owner.WorldPosition;
        // Last frame's push is taken back before a new one is asked for; height and depth are left
        // to the tweens. With a resting X of 4 and a way of -0.5 the root stands at 3.5, and next
        // frame the question starts from 4 again. Without this the enemy would stay pushed aside
        // after its leap.
        if (place.X != _place.X) Owner.WorldPosition = place = place with { X = _place.X };
        if (_enemyVisuals.GetWayInto(_orthoCameraScaler.WorldBounds!.Bounds, room: 0) is not 0 and var way)
            Owner.WorldPosition = place + new Vector3(way, 0, 0);
    }

    protected override void OnDestroyed()
    {
        Tweens.Kill(Owner);
        // Each part is checked, because the grid also destroys an enemy whose InitAsync failed
        // halfway. Plate and figure go back to the pool and the service that gave them out.
        if (_footprint is not null) _battleVfxManager.EnemyFootprintPool.Recycle(_footprint);
        _enemyHud?.Owner.Destroy();
        if (_enemyVisuals is not null) _addressableResourceLookupService.ReleaseResource(_enemyVisuals.Owner);
    }

    // --- Steps ---

    async Task InstantiateVisualsAsync(int row, float width, float height)
    {
        var path = EnemyModel.PrefabPath;
        // Loading cannot be cancelled here; the grid looks at its token once InitAsync is done and
        // then destroys the enemy.
        var figure = await _addressableResourceLookupService.InstantiateAsync(path, Owner, Vector3.Zero, Quaternion.Identity, worldPositionStays: false, CancellationToken.None)
            ?? throw new InvalidOperationException($"{path} not found");
        _enemyVisuals = figure.Get<EnemyVisuals>()!;
        _iocContainer.Inject(_enemyVisuals);
        _enemyVisuals.Init(row, width, height);
        if (_player.CurrentMission.GameplayMode == GameplayMode.Portal)
            _enemyVisuals.StandInMist(_mistPrefab.Owner.Copy(figure).Get<HollowedEnemyEffectsController>()!);
        // Hidden until it is shown on purpose, since enemies of a wave load at different speeds
        // but enter together.
        _enemyVisuals.SetAlpha(0);
        // The figure's settings replace the shared ones as a whole, not value by value. A figure
        // that sets only AttackScale also brings its own FadeOutTimeSec, which is 0 unless set.
        _motion = figure.Get<CombatEnemyOverrides>() ?? _motion;
    }

    /// <summary>
    /// Takes a function and not a tween, so that a refused animation is never started.
    /// </summary>
    void Track(string name, Func<Tween> start)
    {
        ThrowIfAnimating(name);
        _currentSequenceName = name;
        _currentAnimationSequence = start();
    }

    void SpawnActivation(TemporaryEffectId effectId, bool midCascade) =>
        _battleVfxManager.EnemyVfxManager.SpawnTemporaryEffectActivationVfx(effectId, _enemyVisuals, _enemyHud.Owner, midCascade);
}
