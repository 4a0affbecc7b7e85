namespace Corvel.Model.Battle.Ability;

/// <summary>The queue of a battle that nobody watches.</summary>
public sealed class NoopAbilityAnimationQueue : IAbilityAnimationQueue
{
    public int PendingAnimationsCount => 0;

    public void EnqueueGameStart()
    {
    }

    public void EnqueueGameEnd(EndCondition battleEndCondition)
    {
    }

    public void EnqueueNewTurn(int turnCount)
    {
    }

    public void EnqueueEnemyTurn()
    {
    }

    public void Enqueue(CharacterBattleModel characterBattleModel)
    {
    }

    public void EnqueueActivatedAbility(EnemyBattleModel enemyBattleModel, int enemyIndex)
    {
    }

    public void EnqueueBasicAbility(EnemyBattleModel enemyBattleModel, int enemyIndex, int repeatIterations)
    {
    }

    public void EnqueueAbilityEnd(EnemyBattleModel enemyBattleModel)
    {
    }

    public void Enqueue(EnemyToCharacterEffectTargetedReceipt receipt)
    {
    }

    public void Enqueue(ManaAlterationReceipt manaAlterationReceipt)
    {
    }

    public void Enqueue(EntityAttackResult entityAttackResult)
    {
    }

    public void Enqueue(DefeatEntityReceipt defeatEntityReceipt)
    {
    }

    public void Enqueue(HealingHistory history)
    {
    }

    public void Enqueue(RegenHistory regenHistory)
    {
    }

    public void Enqueue(ActionTimerAlterationReceipt actionTimerAlterationReceipt)
    {
    }

    public void EnqueueActivateGem(string entityGedId, GemChangeResult gemChangeResult)
    {
    }

    public void EnqueueChangeGemColor(string entityGedId, GemChangeResult gemChangeResult)
    {
    }

    public void EnqueueCreateGemAbilityOwner(GemChangeResult gemChangeResult)
    {
    }

    public void EnqueueEmpowerGem(GemChangeResult gemChangeResult)
    {
    }

    public void EnqueueCrackGem(GemChangeResult gemChangeResult)
    {
    }

    public void Enqueue(
        IReadOnlyList<TileShift<Gem>>? shiftedGems,
        IReadOnlyDictionary<GridIndex, Gem> spawnedGems,
        GemShiftAnimationOption animationOption)
    {
    }

    public void Enqueue(IReadOnlyList<EntityRemovedReceipt> removedEnemies, bool autoKilled)
    {
    }

    public void Enqueue(int waveIndex, IReadOnlyDictionary<EnemyBattleModel, EnemyBattleModelState> enemies)
    {
    }

    public void Enqueue(string entityLocalId, TriggerId triggerId)
    {
    }

    public void Enqueue(GemAbilityImpactReceipt receipt)
    {
    }

    public void EnqueueAdd(TemporaryEffectDisplayReceipt temporaryEffectDisplayReceipt)
    {
    }

    public void EnqueueUpdate(TemporaryEffectDisplayReceipt temporaryEffectDisplayReceipt)
    {
    }

    public void EnqueueMerge(TemporaryEffectDisplayReceipt temporaryEffectMergeReceipt)
    {
    }

    public void EnqueueRemove(TemporaryEffectRemovedReceipt removedReceipt)
    {
    }

    public void Enqueue(PoisonDamageResult poisonDamageResult)
    {
    }

    public void Enqueue(ThornsDamageResult thornsDamageResult)
    {
    }

    public void Enqueue(SummonEnemyResult summonEnemyResult)
    {
    }

    public void OpenReactionScope(TriggerId triggerId, Guid triggerInstance)
    {
    }

    public void CloseReactionScope(TriggerId triggerId, Guid triggerInstance)
    {
    }

    public void RemoveLast()
    {
    }
}
