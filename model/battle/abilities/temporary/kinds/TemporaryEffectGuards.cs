/*
 * Gathers argument and id checks that throw before an effect is built, merged or altered with the
 * wrong data. The id checks are extension methods, so they read as calls on the id, the alteration
 * or the other effect. A mismatch of ids or types throws InvalidOperationException.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>The checks that all kinds of temporary effects share.</summary>
static class TemporaryEffectGuards
{
    public static void ThrowIfAnyIsNull(
        IBattleEntity source,
        IBattleEntity target,
        IAbilitySystemContext abilitySystemContext,
        ICombatMultiplierProvider multiplierProvider)
    {
        // Stops at the first null in this order, so only that argument is named.
        source.ThrowIfNull(nameof(source));
        target.ThrowIfNull(nameof(target));
        abilitySystemContext.ThrowIfNull(nameof(abilitySystemContext));
        multiplierProvider.ThrowIfNull(nameof(multiplierProvider));
    }

    public static void ThrowIfNotFor<TEffect>(this TemporaryEffectId id, TemporaryEffectId expected)
        where TEffect : ITemporaryEffect
    {
        // The type parameter serves only to name the effect class in the message.
        if (id != expected)
            throw new InvalidOperationException($"{typeof(TEffect).Name} was passed a wrong {nameof(TemporaryEffectId)} {id}");
    }

    /// <summary>The other effect as one that can be merged into this one.</summary>
    public static TEffect ToMergeInto<TEffect>(this ITemporaryEffect other, TemporaryEffectId id) where TEffect : ITemporaryEffect
    {
        // Ids are compared before types, so a different kind is reported by its id.
        if (other.Id != id)
        {
            throw new InvalidOperationException(
                $"Temporary effect ids didnt match while merging. Tried to merge {other.Id} with {id}");
        }
        // An equal id does not prove the class, so the type is tested too and the caller gets the
        // result already cast.
        return other is TEffect same
            ? same
            : throw new InvalidOperationException(
                $"Cant merge temporary effect of type {other.GetType().FullName} with {typeof(TEffect).Name}");
    }

    public static void ThrowIfNotFor(this ITemporaryEffectAlteration alteration, TemporaryEffectId id)
    {
        // Has to come first, since the next check reads the alteration's id.
        alteration.ThrowIfNull(nameof(alteration));
        if (alteration.TemporaryEffectId != id)
        {
            throw new InvalidOperationException("Temporary effect ids didnt match while Altering. "
                + $"Tried to merge {alteration.TemporaryEffectId} with {id}");
        }
    }
}
