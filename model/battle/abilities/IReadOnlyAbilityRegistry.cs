namespace Corvel.Model.Battle.Ability;

public interface IReadOnlyAbilityRegistry
{
    bool IsEntityRegistered(IBattleEntity entity);

    /// <summary>The definitions by slot; null when the entity has no abilities.</summary>
    IReadOnlyDictionary<SlotId, AbilityEffects>? GetRegisteredReceipt(IBattleEntity entity);

    TargetSelectorId GetFirstTargetSelector(IBattleEntity entity, SlotId slot);

    EffectDefinition GetFirstEffect(IBattleEntity entity, SlotId slot);

    IEnumerable<T> GetAllValidTargets<T>(IBattleEntity entity, SlotId slot, int effectGroupIndex);
}
