namespace Corvel.Battle.Ability.Animation;

/// <summary>
/// Records everything visible that the battle reports while a command runs, and shows it afterwards. Each kind of report has an
/// animator: a component on this object or below it, where it can be tuned.
/// </summary>
public sealed class AbilityAnimationQueue : Component, IAbilityAnimationQueue, INotifyInjection
{
    [Inject] readonly IocContainer _iocContainer = null!;
    [Inject] readonly PlayerModel _player = null!;
    [Setting] BattleTurnAnimator _battlePlayerTurnAnimator = null!;
    [Setting] BattleTurnAnimator _battleEnemyTurnAnimator = null!;
    [Setting] float _reactiveDelayMultiplier = 0.2f;
    [Setting] float _outroDelaySec = 0.05f;
    [Setting] float _characterAbilityStartAnimationEndTimeoutSec = 4;
    AbilityAnimationPlayer _abilityAnimationPlayer = null!;
    TaskQueueCollection _entityAnimationQueue = null!;

    /// <summary>Ends everything that is being shown, when the battle is left.</summary>
    public CancellationToken AnimationCancelToken { get; set; }

    /// <summary>Nobody needs to be told that it is his turn while the game plays for him.</summary>
    public bool IsAutoBattlerEnabled { get; set; }

    // --- What the battle reports ---

    /// <summary>How much is left to be shown, and to be done by those who are shown.</summary>
    public int RemainingCount => _abilityAnimationPlayer.RemainingCount + _entityAnimationQueue.PendingTaskCount;

    public int PendingAnimationsCount => _abilityAnimationPlayer.EnqueuedCount;

    public void EnqueueGameStart() => Record(Animator<BattleStartAnimator>());

    public void EnqueueGameEnd(EndCondition battleEndCondition) => Record(Animator<BattleEndAnimator>(), battleEndCondition);

    public void EnqueueNewTurn(int turnCount)
    {
        if (turnCount == 1) return;
        if (_player.IsFeatureUnlocked(FeatureUnlock.AbilitiesReadyTurnInBattleNotification))
            Record(Animator<NewAbilitiesReadyAnimator>());
        if (_player.IsFeatureUnlocked(FeatureUnlock.PlayerTurnInBattleNotification) && !IsAutoBattlerEnabled)
            Record(_battlePlayerTurnAnimator);
    }

    public void EnqueueEnemyTurn()
    {
        if (_player.IsFeatureUnlocked(FeatureUnlock.EnemyTurnInBattleNotification)) Record(_battleEnemyTurnAnimator);
    }

    public void Enqueue(CharacterBattleModel characterBattleModel) => Record(Animator<CharacterAbilityStartAnimator>(), characterBattleModel);

    public void EnqueueActivatedAbility(EnemyBattleModel enemyBattleModel, int enemyIndex) =>
        Record(Animator<EnemyActivatedAbilityStartAnimator>(), (enemyBattleModel, enemyIndex));

    public void EnqueueBasicAbility(EnemyBattleModel enemyBattleModel, int enemyIndex, int repeatIterations) =>
        Record(Animator<EnemyBasicAbilityStartAnimator>(), (enemyBattleModel, enemyIndex, repeatIterations));

    public void EnqueueAbilityEnd(EnemyBattleModel enemyBattleModel) => Record(Animator<EnemyAbilityEndAnimator>(), enemyBattleModel);

    public void Enqueue(EnemyToCharacterEffectTargetedReceipt receipt) => Record(Animator<EnemyToCharacterEffectTargetedAnimator>(), receipt);

    public void Enqueue(ManaAlterationReceipt manaAlterationReceipt) => Record(Animator<AlterManaAnimator>(), manaAlterationReceipt);

    public void Enqueue(EntityAttackResult entityAttackResult) => Record(Animator<DamageEffectAnimator>(), entityAttackResult);

    public void Enqueue(DefeatEntityReceipt defeatEntityReceipt) => Record(Animator<DefeatEntityEffectAnimator>(), defeatEntityReceipt);

    public void Enqueue(HealingHistory history) => Record(Animator<HealingEffectAnimator>(), history);

    public void Enqueue(RegenHistory regenHistory) => Record(Animator<RegenAnimator>(), regenHistory);

    public void Enqueue(ActionTimerAlterationReceipt actionTimerAlterationReceipt) =>
        Record(Animator<AlterActionTimerEffectAnimator>(), actionTimerAlterationReceipt);

    public void EnqueueActivateGem(string entityGedId, GemChangeResult gemChangeResult) =>
        Record(Animator<ActivateGemsAnimator>(), (entityGedId, gemChangeResult));

    public void EnqueueChangeGemColor(string entityGedId, GemChangeResult gemChangeResult) =>
        Record(Animator<ChangeGemsColorsAnimator>(), (entityGedId, gemChangeResult));

    public void EnqueueCreateGemAbilityOwner(GemChangeResult gemChangeResult) => Record(Animator<CreateGemAbilityOwnersAnimator>(), gemChangeResult);

    public void EnqueueEmpowerGem(GemChangeResult gemChangeResult) => Record(Animator<EmpowerGemsAnimator>(), gemChangeResult);

    public void EnqueueCrackGem(GemChangeResult gemChangeResult) => Record(Animator<CrackGemsAnimator>(), gemChangeResult);

    public void Enqueue(
        IReadOnlyList<TileShift<Gem>>? shiftedGems, IReadOnlyDictionary<GridIndex, Gem> spawnedGems, GemShiftAnimationOption animationOption) =>
        Record(Animator<GemShiftAnimator>(), (shiftedGems, spawnedGems, animationOption));

    public void Enqueue(IReadOnlyList<EntityRemovedReceipt> removedEnemies, bool autoKilled) =>
        Record(Animator<RemoveEnemiesAnimator>(), (removedEnemies, autoKilled));

    public void Enqueue(int waveIndex, IReadOnlyDictionary<EnemyBattleModel, EnemyBattleModelState> enemies) =>
        Record(Animator<SpawnEnemyWaveAnimator>(), (waveIndex, enemies));

    public void Enqueue(string entityLocalId, TriggerId triggerId, SlotId slot) =>
        Record(Animator<ReactionTriggeredAnimator>(), (entityLocalId, triggerId, slot));

    public void Enqueue(GemAbilityImpactReceipt receipt) => Record(Animator<GemAbilityImpactAnimator>(), receipt);

    public void EnqueueAdd(TemporaryEffectDisplayReceipt temporaryEffectDisplayReceipt) =>
        Record(Animator<TemporaryEffectAddedAnimator>(), temporaryEffectDisplayReceipt);

    public void EnqueueUpdate(TemporaryEffectDisplayReceipt temporaryEffectDisplayReceipt) =>
        Record(Animator<TemporaryEffectUpdateAnimator>(), temporaryEffectDisplayReceipt);

    public void EnqueueMerge(TemporaryEffectDisplayReceipt temporaryEffectMergeReceipt) =>
        Record(Animator<TemporaryEffectMergedAnimator>(), temporaryEffectMergeReceipt);

    public void EnqueueRemove(TemporaryEffectRemovedReceipt removedReceipt) => Record(Animator<TemporaryEffectRemovedAnimator>(), removedReceipt);

    public void Enqueue(PoisonDamageResult poisonDamageResult) => Record(Animator<PoisonDamageEffectAnimator>(), poisonDamageResult);

    public void Enqueue(ThornsDamageResult thornsDamageResult) => Record(Animator<ThornsDamageAnimator>(), thornsDamageResult);

    public void Enqueue(SummonEnemyResult summonEnemyResult) => Record(Animator<SummonEnemyAnimator>(), summonEnemyResult);

    public void OpenReactionScope(TriggerId triggerId, Guid triggerInstance) =>
        Record(Animator<OpenReactionScopeAnimator>(), (triggerId, triggerInstance));

    public void CloseReactionScope(TriggerId triggerId, Guid triggerInstance) =>
        Record(Animator<CloseReactionScopeAnimator>(), (triggerId, triggerInstance));

    public void RemoveLast() => _abilityAnimationPlayer.RemoveLast();

    // --- What the screen does with it ---

    /// <summary>Shows a range. It ends when the last entry has begun; entities may still be moving.</summary>
    /// <param name="includeOutroDelay">Leave the player a moment to take it in.</param>
    public async Task AnimateRangeAsync(PartialQueueRange animationRange, bool includeOutroDelay)
    {
        if (AnimationCancelToken == CancellationToken.None)
            Log.Warning("AnimationCancelToken was .None when calling AbilityAnimationQueue.AnimateRange");
        await _abilityAnimationPlayer.PlayRangeAsync(animationRange, AnimationCancelToken);
        if (includeOutroDelay) await AsyncUtilities.WaitForSecondsAsync(_outroDelaySec, AnimationCancelToken);
    }

    /// <summary>Ends when every entity has done what it had to do, the gems lie still, and the hero who used an ability has been seen.</summary>
    public async Task WaitForPendingAnimationsToFinishAsync(CancellationToken cancelToken)
    {
        await _entityAnimationQueue.WaitForAllTasksCompletedAsync(cancelToken);
        var gems = Animator<GemShiftAnimator>();
        await AsyncUtilities.WaitForConditionAsync(() => gems.GemShiftDone, cancelToken);
        var abilityStart = Animator<CharacterAbilityStartAnimator>();
        await AsyncUtilities.TryWaitForConditionAsync(
            () => !abilityStart.AnimationPlaying, cancelToken, _characterAbilityStartAnimationEndTimeoutSec);
    }

    /// <summary>Forgets everything, so that the next phase of the turn begins a new queue.</summary>
    /// <exception cref="InvalidOperationException">Something has not been shown, or still moves.</exception>
    public void ResetQueue()
    {
        _abilityAnimationPlayer.Reset();
        _entityAnimationQueue.ThrowIfAnyTasksNotCompleted();
        _entityAnimationQueue.Clear();
    }

    /// <summary>Forgets everything, also what has not been shown or still moves; its token must have been cancelled.</summary>
    public void DropQueue()
    {
        _abilityAnimationPlayer.Drop();
        _entityAnimationQueue.Clear();
        foreach (var animator in Owner.AllInChildren<BattleAnimator>(includeInactive: true)) animator.Drop();
    }

    public void OnDependencyInjectionCompleted()
    {
        foreach (var animator in Owner.AllInChildren<BattleAnimator>(includeInactive: true)) _iocContainer.Inject(animator);
    }

    protected override void OnWake()
    {
        _abilityAnimationPlayer = new(_reactiveDelayMultiplier);
        _entityAnimationQueue = new(token => new TaskQueue(token));
        var stage = Get<BattleStage>()!;
        foreach (var animator in Owner.AllInChildren<BattleAnimator>(includeInactive: true)) animator.Init(stage, _entityAnimationQueue);

        Animator<OpenReactionScopeAnimator>().Init(_abilityAnimationPlayer.ScopeStack);
        Animator<CloseReactionScopeAnimator>().Init(_abilityAnimationPlayer.ScopeStack);
        var timestamps = new TimestampDictionary();
        Animator<TemporaryEffectAddedAnimator>().Init(timestamps);
        Animator<TemporaryEffectMergedAnimator>().Init(timestamps);
    }

    T Animator<T>() where T : BattleAnimator => Get<T>() ?? throw new InvalidOperationException($"\"{Owner.Path}\" has no {typeof(T).Name}.");

    void Record(EffectAnimator animator) => animator.EnqueueOrder(_abilityAnimationPlayer.Enqueue(animator));

    void Record<T>(EffectAnimator<T> animator, T receipt) => animator.EnqueueOrder(receipt, _abilityAnimationPlayer.Enqueue(animator));
}
