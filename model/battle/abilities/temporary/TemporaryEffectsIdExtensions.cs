namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>What the rules know of a temporary effect by its id alone.</summary>
public static class TemporaryEffectsIdExtensions
{
    public static bool IsPositiveEffect(this TemporaryEffectId id) => TemporaryEffectKind.Get(id).IsPositive;

    public static TemporaryEffectsUpdatePhase UpdatePhase(this TemporaryEffectId id) => TemporaryEffectKind.Get(id).UpdatePhase;

    public static int AsFlag(this TemporaryEffectId effect) => 1 << (int)effect;

    public static int AsFlag(this IEnumerable<TemporaryEffectId> effects) =>
        effects.Aggregate(0, (flags, effect) => flags | effect.AsFlag());
}
