/*
 * Answers common questions about combatants, ability slots and temporary effects through extension
 * methods that keep no state. The effect queries read a controller's ActiveEffects: presence and
 * stacks share FindActive, while the negative count is derived from the positive one.
 * RemoveLastIfSameSize differs in that it changes the queue it is given.
 */
namespace Corvel.Model;

/// <summary>What many rules of the battle ask of its combatants.</summary>
public static partial class ModelExtensions
{
    /// <summary>
    /// Evaluated lazily: IsAlive is read while the caller enumerates, and again on each new
    /// enumeration. Copy the result where deaths along the way must not alter it.
    /// </summary>
    public static IEnumerable<TEntity> AliveModels<TEntity>(this IModelSource<TEntity> source) where TEntity : IBattleEntity =>
        source.Models.Where(model => model.IsAlive);

    /// <summary>
    /// A source without models counts as all dead.
    /// </summary>
    public static bool AllDead<TEntity>(this IModelSource<TEntity> source) where TEntity : IBattleEntity
    {
        var models = source.Models;
        for (var i = 0; i < models.Count; i++)
        {
            if (models[i].IsAlive) return false;
        }
        return true;
    }

    public static FixedPoint GetBattleEntityStat(this IBattleEntity entity, EntityStat stat) => stat switch
    {
        EntityStat.MaxHealth => entity.MaxHealth,
        EntityStat.CurrentHealth => entity.CurrentHealth,
        EntityStat.Attack => entity.CurrentAttack,
        _ => throw new NotImplementedException($"{nameof(GetBattleEntityStat)} does not support {stat} as a stat."),
    };

    public static void ThrowIfDead(this IBattleEntity entity)
    {
        if (!entity.IsAlive) throw new InvalidOperationException("Entity is dead");
    }

    /// <summary>
    /// Only the key matters; a null dictionary has no full slots.
    /// </summary>
    public static bool SlotIsFull(this IReadOnlyDictionary<SlotId, AbilityEffects>? abilities, SlotId slot) =>
        abilities is not null && abilities.ContainsKey(slot);

    /// <summary>
    /// The arguments are matched by position, so their order must follow the constructor of
    /// EnemyBattleModelState.
    /// </summary>
    public static EnemyBattleModelState CopyState(this EnemyBattleModel enemy) => new(
        enemy.LocalId,
        enemy.CurrentHealth,
        enemy.CurrentMana,
        enemy.ActionTimer,
        enemy.Id,
        enemy.RowPosition,
        enemy.ColumnPosition,
        enemy.Level,
        enemy.Rarity,
        enemy.Objective,
        enemy.IsSummoned);

    /// <summary>Takes back the newest entry when nothing followed it; true when it did.</summary>
    public static bool RemoveLastIfSameSize(this IAbilityAnimationQueue queue, int pendingAnimationsCount)
    {
        queue.ThrowIfNull(nameof(queue));
        pendingAnimationsCount.ThrowIfNegative(nameof(pendingAnimationsCount));
        // The caller passes the count it noted after adding its entry. Noted 4 and now 5 means
        // another entry followed, so the queue stays as it is.
        if (queue.PendingAnimationsCount != pendingAnimationsCount) return false;
        queue.RemoveLast();
        return true;
    }

    public static bool HasTemporaryEffect(this IReadOnlyTemporaryEffectController controller, TemporaryEffectId id) =>
        FindActive(controller, id) is not null;

    /// <summary>
    /// An effect that is not active gives 0, so a result of 0 alone does not prove its absence;
    /// HasTemporaryEffect does.
    /// </summary>
    public static FixedPoint GetTemporaryEffectStacks(
        this IReadOnlyTemporaryEffectController controller, TemporaryEffectId id) =>
        FindActive(controller, id)?.DisplayValue ?? 0;

    public static int PositiveEffectCount(this IReadOnlyTemporaryEffectController controller)
    {
        var effects = controller.ActiveEffects;
        var count = 0;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].Id.IsPositiveEffect()) count++;
        }
        return count;
    }

    /// <summary>
    /// Whatever is not positive counts as negative: 5 active effects with 2 positive ones give 3.
    /// </summary>
    public static int NegativeEffectCount(this IReadOnlyTemporaryEffectController controller) =>
        controller.ActiveEffects.Count - controller.PositiveEffectCount();

    /// <summary>
    /// The first match in list order wins, should an id occur twice.
    /// </summary>
    static IReadOnlyTemporaryEffect? FindActive(IReadOnlyTemporaryEffectController controller, TemporaryEffectId id)
    {
        var effects = controller.ActiveEffects;
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].Id == id) return effects[i];
        }
        return null;
    }
}
