/*
 * Runs an enemy's turns and keeps its timer, its repetition count and its intent to use the
 * activated ability. RegisterAbilities must come before either kind of turn. IntendsToUseAbility
 * decides which turn is legal: ResolveAbilityTurn when it is set, ResolveRegularTurn when it is
 * not. A regular turn counts down to the basic ability and then grants mana, which may set the
 * intent for the next turn. Both turns put their receipts into the ability system's animation
 * queue and return the range they added.
 */
namespace Corvel.Model.Battle.Enemy;

/// <summary>One enemy on its board.</summary>
public class EnemyBattleModel : EntityModel, IAnalyzable
{
    public const int NonAttackingTimer = 0;
    public const int NonAttackingBasicAbilityRepetitionCount = 0;
    public const int MinBasicAbilityRepetitionCount = 1;

    readonly EnemyInstanceDefinition _instanceDefinition;
    readonly ICombatMultiplierProvider _combatMultiplier;
    EnemyBattleModelAnalytics? _enemyBattleModelAnalytics;
    /// <summary>
    /// Null until RegisterAbilities; turns and unregistering throw before that.
    /// </summary>
    IReadWriteAbilitySystem? _readWriteAbilitySystem;

    /// <summary>Only the enemy's own turn lets it decide to use its ability; mana won in the player's turn does not.</summary>
    bool _allowAbilityIntent;

    public EnemyBattleModel(
        EnemyInstanceDefinition description,
        BoundingBox boundingBox,
        ICombatMultiplierProvider combatMultiplier,
        bool isSummoned)
        : this(new EntityDefinition(description), LocalIds.New(description.DefinitionId!), description, boundingBox, combatMultiplier) =>
        IsSummoned = isSummoned;

    /// <summary>Goes on with an enemy of an earlier battle.</summary>
    public EnemyBattleModel(
        EnemyInstanceDefinition description,
        BoundingBox boundingBox,
        ICombatMultiplierProvider combatMultiplier,
        EnemyBattleModelState state)
        : this(new EntityDefinition(description), GetLocalId(state), description, boundingBox, combatMultiplier)
    {
        IsSummoned = state.IsSummoned;
        // The shared constructor has already set a fresh timer, so the saved values must be
        // applied after it.
        InitializeHealthAndMana(state.CurrentHealth, state.CurrentMana);
        InitializeActionTimer(state.CurrentActionTimer);
    }

    EnemyBattleModel(
        EntityDefinition definition,
        string localId,
        EnemyInstanceDefinition description,
        BoundingBox boundingBox,
        ICombatMultiplierProvider combatMultiplier)
        : base(definition, localId)
    {
        combatMultiplier.ThrowIfNull(nameof(combatMultiplier));
        _instanceDefinition = description;
        _combatMultiplier = combatMultiplier;
        BoundingBox = boundingBox;
        // An enemy that cannot attack keeps the zeros of its property initialisers for timer and
        // repetitions.
        if (!CanAttack) return;
        BasicAbilityRepetitionCount = MinBasicAbilityRepetitionCount;
        // An initial timer below 1 means none was given: 0 with a regular timer of 3 starts at 3,
        // while 1 starts at 1.
        ActionTimer = description.InitialAttackTimer >= 1 ? description.InitialAttackTimer : description.ActionTimer;
    }

    public BoundingBox BoundingBox { get; }

    /// <summary>How often the basic ability runs when the timer has run down.</summary>
    public int BasicAbilityRepetitionCount { get; private set; } = NonAttackingBasicAbilityRepetitionCount;

    /// <summary>Enemy turns until the basic ability fires.</summary>
    public int ActionTimer { get; private set; } = NonAttackingTimer;

    /// <summary>The next enemy turn is for the activated ability.</summary>
    public bool IntendsToUseAbility { get; private set; }

    public bool IsSummoned { get; }

    public bool CanAttack => _instanceDefinition.CanAttack;

    /// <summary>The wave goes on while this enemy lives.</summary>
    public bool Objective => _instanceDefinition.Objective;

    public string PrefabPath => _instanceDefinition.PrefabPath ?? "";

    public int RowPosition => _instanceDefinition.RowPosition;

    public int ColumnPosition => _instanceDefinition.ColumnPosition;

    public int Width => _instanceDefinition.Width;

    public int Height => _instanceDefinition.Height;

    public IReadOnlyList<string> EquipmentIds => _instanceDefinition.EquipmentIds ?? [];

    public IReadOnlyList<int> EquipmentLevels => _instanceDefinition.EquipmentLevels ?? [];

    /// <summary>
    /// Raised inside the call that kills, before the caller receives its history or receipt.
    /// </summary>
    public event Action<EnemyBattleModel>? OnEnemyKilled;

    /// <summary>Saved health can be above the maximum when content has changed since.</summary>
    public void InitializeHealthAndMana(FixedPoint health, int mana)
    {
        // Zero is refused because only a living enemy can be carried over.
        if (health <= 0) throw new ArgumentException("May not be zero nor negative", nameof(health));
        if (mana < 0) throw new ArgumentException("May not be negative", nameof(mana));
        CurrentHealth = FixedPoint.Min(health, MaxHealth);
        CurrentMana = mana;
        // Set directly, without asking _allowAbilityIntent, so an enemy restored with full mana
        // uses its ability on its first turn. Mana must be assigned first.
        IntendsToUseAbility = IsFullMana;
    }

    /// <summary>
    /// Accepts 0, unlike an alteration by an effect: the next regular turn then fires the basic
    /// ability at once.
    /// </summary>
    public void InitializeActionTimer(int actionTimer)
    {
        actionTimer.ThrowIfNegative(nameof(actionTimer));
        ActionTimer = actionTimer;
    }

    public void RegisterAbilities(
        IReadWriteAbilitySystem readWriteAbilitySystem, SelectionWeights<IBattleEntity> persistentTargetingWeights)
    {
        readWriteAbilitySystem.ThrowIfNull(nameof(readWriteAbilitySystem));
        _readWriteAbilitySystem = readWriteAbilitySystem;
        var abilities = readWriteAbilitySystem.RegisterEntity(this, persistentTargetingWeights);
        // Checked here because only registration reveals which slots are filled. A mismatch in
        // either direction throws, so the turn methods can rely on CanAttack and CanHaveMana
        // alone.
        ThrowIfSlotDoesNotSuit(abilities.SlotIsFull(SlotId.Basic), CanAttack, SlotId.Basic, "be able to attack");
        ThrowIfSlotDoesNotSuit(abilities.SlotIsFull(SlotId.Activated), CanHaveMana, SlotId.Activated, "have mana");
    }

    public void UnregisterEntityAbilities()
    {
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull("");
        _readWriteAbilitySystem.UnRegisterEntity(this);
    }

    public GemProjectileToEnemyCollisionResult OnGemCollision(
        GemProjectile gemProjectile, IDamageFilterCollection damageFilters)
    {
        var damage = ReceiveDamage(gemProjectile.Damage!, damageFilters, gemProjectile.MatchIndex);
        // Damage comes first, so an enemy killed by the gem wins no mana and the result carries a
        // default receipt.
        var mana = IsAlive ? AlterMana(_instanceDefinition.ManaPerGemHit, alteredByEffect: false) : default;
        return new GemProjectileToEnemyCollisionResult(damage, mana, gemProjectile.EmpoweredOrCrackedStatus);
    }

    /// <param name="enemyIndex">The place in the order in which the enemies act.</param>
    public PartialQueueRange ResolveAbilityTurn(int enemyIndex)
    {
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull("");
        if (!IsAlive) throw new InvalidOperationException("Can't resolve ability turn for a dead enemy.");
        if (!CanHaveMana)
            throw new InvalidOperationException("Cannot resolve ability turn for enemy that cannot have mana.");
        if (!IntendsToUseAbility)
            throw new InvalidOperationException("Cannot resolve ability turn when enemy does not intend to use ability.");

        var queue = _readWriteAbilitySystem.AnimationQueue;
        // Marks where this turn's animations begin: with 3 pending before and 7 after, the range
        // is built from 3 and 7.
        var countBefore = queue.PendingAnimationsCount;
        // Stays on while the ability runs, so mana that fills up again during it sets the intent
        // for another ability turn.
        _allowAbilityIntent = true;
        queue.Enqueue(ChargeForAbilityExecution());
        queue.EnqueueActivatedAbility(this, enemyIndex);
        try
        {
            _readWriteAbilitySystem.ExecuteAbility(this, SlotId.Activated, default);
        }
        finally
        {
            // Must be reset even when the ability throws, or mana won in the player's turn would
            // set the intent.
            _allowAbilityIntent = false;
        }
        // The ability may have killed its own user, in which case no end is queued.
        if (IsAlive) queue.EnqueueAbilityEnd(this);
        return new PartialQueueRange(countBefore, queue.PendingAnimationsCount);
    }

    /// <param name="enemyIndex">The place in the order in which the enemies act.</param>
    public PartialQueueRange ResolveRegularTurn(int enemyIndex)
    {
        _readWriteAbilitySystem.ThrowInvalidOperationIfNull("");
        if (!IsAlive) throw new InvalidOperationException("Can't resolve turn for a dead enemy.");
        if (IntendsToUseAbility)
            throw new InvalidOperationException("Cannot resolve regular turn when enemy intends to use ability.");

        var queue = _readWriteAbilitySystem.AnimationQueue;
        var countBefore = queue.PendingAnimationsCount;
        // Runs before the mana gain and may kill the enemy, hence the second check of IsAlive.
        if (CanAttack) CountDownToBasicAbility(_readWriteAbilitySystem, enemyIndex);
        if (IsAlive)
        {
            _allowAbilityIntent = true;
            // Also catches mana that the basic ability filled while the flag was off: AlterMana
            // looks at whether mana is full now, not at what filled it.
            queue.Enqueue(AlterMana(_combatMultiplier.GetEnemyManaPerTurn(), alteredByEffect: false));
            _allowAbilityIntent = false;
        }
        return new PartialQueueRange(countBefore, queue.PendingAnimationsCount);
    }

    /// <summary>Effects delay or hasten the basic ability, but only the enemy's own turn makes it fire.</summary>
    public ActionTimerAlterationReceipt AlterActionTimer(int actionTimerAlteration)
    {
        if (actionTimerAlteration == 0)
            throw new ArgumentException($"{nameof(actionTimerAlteration)} {actionTimerAlteration} can't be zero");
        // From 3, an alteration of -5 stops at 1, so the ability still waits for the enemy's own
        // countdown.
        return AlterActionTimer(actionTimerAlteration, allowZeroResult: false);
    }

    public void AlterBasicAbilityRepetitionCount(int repetitionCountAlteration)
    {
        if (!CanAttack)
        {
            throw new InvalidOperationException(
                $"Cannot alter {nameof(BasicAbilityRepetitionCount)} for enemy {Id} that cannot attack.");
        }
        if (repetitionCountAlteration == 0)
            throw new ArgumentException($"{nameof(repetitionCountAlteration)} {repetitionCountAlteration} can't be zero");
        // Going below the minimum throws and leaves the count as it was, where the timer would be
        // clamped instead.
        var count = BasicAbilityRepetitionCount + repetitionCountAlteration;
        if (count < MinBasicAbilityRepetitionCount)
        {
            throw new InvalidOperationException($"Cannot alter {nameof(BasicAbilityRepetitionCount)} for enemy {Id} "
                + $"below the minimum of {MinBasicAbilityRepetitionCount}.");
        }
        BasicAbilityRepetitionCount = count;
    }

    public override AttackHistory ReceiveDamage(
        IDamageComposite damageComposite, IDamageFilterCollection damageFilters, int matchIndex)
    {
        var history = base.ReceiveDamage(damageComposite, damageFilters, matchIndex);
        // The base call comes first, so listeners see the damage already applied.
        if (!history.Alive) OnEnemyKilled?.Invoke(this);
        return history;
    }

    public override TrueDamageHistory ReceiveTrueDamage(FixedPoint damageAmount)
    {
        var history = base.ReceiveTrueDamage(damageAmount);
        if (!history.Alive) OnEnemyKilled?.Invoke(this);
        return history;
    }

    public override DefeatEntityReceipt DefeatEntity()
    {
        var receipt = base.DefeatEntity();
        // Needs no check of a history, since the defeat is unconditional.
        OnEnemyKilled?.Invoke(this);
        return receipt;
    }

    public override ManaAlterationReceipt AlterMana(int manaAlteration, bool alteredByEffect)
    {
        // The base changes the mana first, so the checks below see the new amount.
        var receipt = base.AlterMana(manaAlteration, alteredByEffect);
        if (!CanHaveMana) return receipt;
        // Dropping below full clears the intent in whichever turn it happens. Full mana sets it
        // only while the flag is on, and otherwise leaves it as it was.
        if (!IsFullMana)
            IntendsToUseAbility = false;
        else if (_allowAbilityIntent)
            IntendsToUseAbility = true;
        // Copies the base receipt to add the intent, which the base class does not track.
        return new ManaAlterationReceipt(
            receipt.EntityId, receipt.ManaDifference, receipt.ResultingMana, receipt.IsFullMana, receipt.AlteredByEffect,
            IntendsToUseAbility);
    }

    /// <summary>
    /// Created on first request and shared until deleted.
    /// </summary>
    public IEmitsRecords GetAnalyticsView() => _enemyBattleModelAnalytics ??= new EnemyBattleModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        // Tells holders of the old view that it has expired; a later request builds a new one.
        _enemyBattleModelAnalytics?.SetExpired();
        _enemyBattleModelAnalytics = null;
    }

    /// <summary>
    /// Runs in the constructor initialiser, ahead of the constructor bodies, so a null state is
    /// reported here by name.
    /// </summary>
    static string GetLocalId(EnemyBattleModelState state)
    {
        state.ThrowIfNull(nameof(state));
        return state.LocalId;
    }

    /// <summary>An enemy has the ability of a slot exactly when it has the means to use it.</summary>
    void ThrowIfSlotDoesNotSuit(bool isFull, bool hasMeans, SlotId slot, string skill)
    {
        // Equality covers both good cases: filled with means, and empty without.
        if (isFull == hasMeans) return;
        throw new InvalidOperationException(hasMeans
            ? $"Enemy {Id} is set to {skill}, but no {slot} ability was attached."
            : $"Enemy {Id} is set to not {skill}, but {slot} ability was attached.");
    }

    void CountDownToBasicAbility(IReadWriteAbilitySystem abilitySystem, int enemyIndex)
    {
        var queue = abilitySystem.AnimationQueue;
        // A timer of 2 drops to 1 and waits; a timer of 1 reaches 0 and fires in the same turn.
        queue.Enqueue(AlterActionTimer(-1, allowZeroResult: true));
        if (ActionTimer > 0) return;

        // Copied so that a change of the count during the ability cannot make the loop differ from
        // the number announced to the queue.
        var repetitions = BasicAbilityRepetitionCount;
        queue.EnqueueBasicAbility(this, enemyIndex, repetitions);
        for (var i = 0; i < repetitions; i++)
        {
            abilitySystem.ExecuteAbility(this, SlotId.Basic, default);
            // A dead enemy must leave before the timer is restarted, because AlterActionTimer
            // throws for it.
            if (!IsAlive) return;
        }
        // Adds to the timer instead of setting it: 0 plus 3 gives 3, but a delay of 1 gained
        // during the ability makes it 4.
        queue.Enqueue(AlterActionTimer(_instanceDefinition.ActionTimer, allowZeroResult: false));
        queue.EnqueueAbilityEnd(this);
    }

    ActionTimerAlterationReceipt AlterActionTimer(int alteration, bool allowZeroResult)
    {
        if (!IsAlive) throw new InvalidOperationException($"Cannot modify the action timer of a dead enemy {LocalId}.");
        if (!CanAttack)
            throw new InvalidOperationException($"Cannot modify the action timer of non attacking enemy {LocalId}.");
        var timerBefore = ActionTimer;
        // The floor is 1 only for a timer still running. One already at 0 may stay there, so
        // hastening it does not push it back up to 1.
        var lowest = timerBefore != 0 && !allowZeroResult ? 1 : 0;
        ActionTimer = System.Math.Max(timerBefore + alteration, lowest);
        // Reports the change that took effect: 3 altered by -5 with a floor of 1 gives -2, not -5.
        return new ActionTimerAlterationReceipt(LocalId, ActionTimer - timerBefore, ActionTimer);
    }
}
