/*
 * Turns a definition into the matching effect object. Create picks the class by the definition's
 * id and hands each constructor the same six arguments, so the checks of those arguments are left
 * to the constructors. ThrowIfUnknown lets a caller test an id early, without building anything.
 * Both report a failure through NoSuchEffect, so the exception type and text are the same either
 * way.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

public static class TemporaryEffectFactory
{
    /// <summary>Makes the effect that the definition describes. Nothing happens to the target before the effect is added.</summary>
    public static ITemporaryEffect Create(
        IBattleEntity source,
        IBattleEntity target,
        AddTemporaryEffectDefinition definition,
        IAbilitySystemContext context,
        ICombatMultiplierProvider multipliers,
        IReactionSystem reactions) => definition.TemporaryEffectId switch
    {
        TemporaryEffectId.Vulnerability =>
            new VulnerabilityTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Armor => new ArmorTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Shield => new ShieldTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Dodge => new DodgeTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Bravery => new BraveryTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Weakness => new WeaknessTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Regen => new RegenTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Poison => new PoisonTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Fury => new FuryTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Distract => new DistractTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Hide => new HideTemporaryEffect(source, target, definition, context, multipliers, reactions),
        TemporaryEffectId.Thorns => new ThornsTemporaryEffect(source, target, definition, context, multipliers, reactions),
        var unknown => throw NoSuchEffect(unknown),
    };

    /// <summary>For abilities, which find out when they are built and not when they run.</summary>
    public static void ThrowIfUnknown(this TemporaryEffectId id)
    {
        // This asks the enum and not the switch in Create: a cast value such as 12 fails here, but
        // a newly added enum member passes and still throws in Create until it gets an arm there.
        if (!Enum.IsDefined(id))
            throw NoSuchEffect(id);
    }

    /// <summary>
    /// A defined id prints as its name and an undefined one as its number, so 12 reads
    /// "12TemporaryEffect".
    /// </summary>
    static InvalidOperationException NoSuchEffect(TemporaryEffectId id) =>
        new($"No type matching {id}TemporaryEffect was found.");
}
