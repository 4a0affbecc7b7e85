/*
 * Turns an effect definition into the object that carries it out, with the class chosen by the
 * definition's EffectId. Deserialize reads the settings that this class expects, so id and
 * settings have to match. EnemyEffectFactory sends the ids up to DefeatEntity here and builds the
 * enemy-only ones itself.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Builds the effects that suit characters and enemies alike.</summary>
static class EffectInstanceFactory
{
    /// <summary>
    /// Classes that take any IBattleEntity, such as AlterTagEffect, fit the return type because
    /// IEffect accepts a wider target type where a narrower one is asked for. AlterMana, AlterTag
    /// and DefeatEntity get no reaction system, so these effects announce nothing. An id without an
    /// arm throws while the effect is being built, before it has touched a target.
    /// </summary>
    public static IEffect<EntityModel> CreateEntityEffect(
        EffectDefinition definition, IBattleEntity source, IReactionSystem reactionSystem, IBattleConfig battleConfig) =>
        definition.EffectId switch
        {
            EffectId.Damage => new DamageEffect(source, definition.Deserialize<DamageEffectDefinition>(), reactionSystem),
            EffectId.DamageWithTempEffectStackBonus => new DamageWithBonusPerTemporaryStackEffect(
                source, definition.Deserialize<DamageWithBonusPerTemporaryStackEffectDefinition>(), reactionSystem),
            EffectId.Healing => new HealingEffect(source, definition.Deserialize<HealingEffectDefinition>(), reactionSystem),
            EffectId.AddTemporaryEffect => new AddTemporaryEffect(
                source,
                battleConfig.CombatMultiplierProvider,
                definition.Deserialize<AddTemporaryEffectDefinition>(),
                reactionSystem),
            EffectId.AlterTemporaryEffect => new AlterTemporaryEffect(
                source, definition.Deserialize<AlterTemporaryEffectDefinition>(), reactionSystem),
            EffectId.RemoveSpecificTemporaryEffect => new RemoveSpecificTemporaryEffect(
                source, definition.Deserialize<RemoveSpecificTemporaryEffectDefinition>(), reactionSystem),
            EffectId.RemoveMultipleTemporaryEffects => new RemoveMultipleTemporaryEffects(
                source, definition.Deserialize<RemoveMultipleTemporaryEffectsDefinition>(), reactionSystem),
            EffectId.AlterMana => new AlterManaEffect(definition.Deserialize<AlterManaEffectDefinition>()),
            EffectId.AlterTag => new AlterTagEffect(definition.Deserialize<AlterTagEffectDefinition>()),
            EffectId.DefeatEntity => new DefeatEntityEffect(),
            _ => throw new ArgumentException($"Can't create effect with id {definition.EffectId}"),
        };
}
