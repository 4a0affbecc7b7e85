namespace Corvel.Model.Battle.Ability;

/// <summary>
/// The battle's only way to the screen: it reports everything visible here, in the order in which it happens. An
/// implementation records the calls and returns at once; it never calls back into the battle. The battle reads only the
/// count of entries, to name the entries of each operation and to take back a bracket that stayed empty. Who has no use
/// for a report leaves it out.
/// </summary>
public interface IAbilityAnimationQueue
{
    int PendingAnimationsCount => 0;

    void EnqueueGameStart() { }

    /// <summary>Called by the screen itself when it shows the end of the battle.</summary>
    void EnqueueGameEnd(EndCondition battleEndCondition) { }

    void EnqueueNewTurn(int turnCount) { }

    void EnqueueEnemyTurn() { }

    void Enqueue(CharacterBattleModel characterBattleModel) { }

    void EnqueueActivatedAbility(EnemyBattleModel enemyBattleModel, int enemyIndex) { }

    void EnqueueBasicAbility(EnemyBattleModel enemyBattleModel, int enemyIndex, int repeatIterations) { }

    void EnqueueAbilityEnd(EnemyBattleModel enemyBattleModel) { }

    void Enqueue(EnemyToCharacterEffectTargetedReceipt receipt) { }

    void Enqueue(ManaAlterationReceipt manaAlterationReceipt) { }

    void Enqueue(EntityAttackResult entityAttackResult) { }

    void Enqueue(DefeatEntityReceipt defeatEntityReceipt) { }

    void Enqueue(HealingHistory history) { }

    void Enqueue(RegenHistory regenHistory) { }

    void Enqueue(ActionTimerAlterationReceipt actionTimerAlterationReceipt) { }

    void EnqueueActivateGem(string entityGedId, GemChangeResult gemChangeResult) { }

    void EnqueueChangeGemColor(string entityGedId, GemChangeResult gemChangeResult) { }

    void EnqueueCreateGemAbilityOwner(GemChangeResult gemChangeResult) { }

    void EnqueueEmpowerGem(GemChangeResult gemChangeResult) { }

    void EnqueueCrackGem(GemChangeResult gemChangeResult) { }

    void Enqueue(
        IReadOnlyList<TileShift<Gem>>? shiftedGems,
        IReadOnlyDictionary<GridIndex, Gem> spawnedGems,
        GemShiftAnimationOption animationOption) { }

    /// <param name="autoKilled">The board was emptied although these enemies had not been defeated.</param>
    void Enqueue(IReadOnlyList<EntityRemovedReceipt> removedEnemies, bool autoKilled) { }

    void Enqueue(int waveIndex, IReadOnlyDictionary<EnemyBattleModel, EnemyBattleModelState> enemies) { }

    /// <summary>An entity's ability answers the trigger. Must record exactly one entry.</summary>
    void Enqueue(string entityLocalId, TriggerId triggerId, SlotId slot) { }

    void Enqueue(GemAbilityImpactReceipt receipt) { }

    void EnqueueAdd(TemporaryEffectDisplayReceipt temporaryEffectDisplayReceipt) { }

    void EnqueueUpdate(TemporaryEffectDisplayReceipt temporaryEffectDisplayReceipt) { }

    void EnqueueMerge(TemporaryEffectDisplayReceipt temporaryEffectMergeReceipt) { }

    void EnqueueRemove(TemporaryEffectRemovedReceipt removedReceipt) { }

    void Enqueue(PoisonDamageResult poisonDamageResult) { }

    void Enqueue(ThornsDamageResult thornsDamageResult) { }

    void Enqueue(SummonEnemyResult summonEnemyResult) { }

    /// <summary>Must record exactly one entry.</summary>
    void OpenReactionScope(TriggerId triggerId, Guid triggerInstance) { }

    void CloseReactionScope(TriggerId triggerId, Guid triggerInstance) { }

    /// <summary>Takes back the newest entry.</summary>
    void RemoveLast() { }
}
