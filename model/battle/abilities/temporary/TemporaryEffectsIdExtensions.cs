namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>What the rules know of a temporary effect by its id alone.</summary>
public static class TemporaryEffectsIdExtensions
{
    public static bool IsPositiveEffect(this TemporaryEffectId id) => id switch
    {
        TemporaryEffectId.Armor or TemporaryEffectId.Shield or TemporaryEffectId.Dodge or TemporaryEffectId.Bravery
            or TemporaryEffectId.Regen or TemporaryEffectId.Fury or TemporaryEffectId.Hide or TemporaryEffectId.Thorns => true,
        TemporaryEffectId.Vulnerability or TemporaryEffectId.Weakness or TemporaryEffectId.Poison
            or TemporaryEffectId.Distract => false,
        _ => throw new ArgumentOutOfRangeException(nameof(id), id, "Unknown temporary effect"),
    };

    public static TemporaryEffectsUpdatePhase UpdatePhase(this TemporaryEffectId id) => id switch
    {
        TemporaryEffectId.Bravery or TemporaryEffectId.Weakness or TemporaryEffectId.Regen or TemporaryEffectId.Poison
            or TemporaryEffectId.Fury => TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase,
        TemporaryEffectId.Vulnerability or TemporaryEffectId.Armor or TemporaryEffectId.Shield or TemporaryEffectId.Dodge
            or TemporaryEffectId.Distract or TemporaryEffectId.Hide or TemporaryEffectId.Thorns =>
            TemporaryEffectsUpdatePhase.UpdateAfterRivalsPhase,
        _ => throw new ArgumentOutOfRangeException(nameof(id), id, "Unknown temporary effect"),
    };

    public static int AsFlag(this TemporaryEffectId effect) => 1 << (int)effect;

    public static int AsFlag(this IEnumerable<TemporaryEffectId> effects) =>
        effects.Aggregate(0, (flags, effect) => flags | effect.AsFlag());
}
