/*
 * Gives the target a damage filter whose durability is worked out once, when the effect is made,
 * so later changes of the stat do not move it.
 */
namespace Corvel.Model.Battle.Ability.TemporaryEffects;

/// <summary>Absorbs a share of a stat's worth of damage.</summary>
public sealed class ShieldTemporaryEffect(TemporaryEffectArguments arguments)
    : DurableFilterTemporaryEffect(arguments, new ShieldDamageFilter(CalculateDurability(arguments)))
{
    /// <summary>
    /// Static because it runs for the base call. With Arg1 0.2 and a stat of 500 the durability is
    /// 100.
    /// </summary>
    static FixedPoint CalculateDurability(TemporaryEffectArguments arguments)
    {
        var definition = arguments.Definition;
        var statMultiplier = definition.GetArg1<FixedPoint>();
        statMultiplier.ThrowIfNotPositive(nameof(statMultiplier));
        var entity = definition.GetArg3<EntityStatSource>() == EntityStatSource.EffectTarget ? arguments.Target : arguments.Source;
        return entity.GetBattleEntityStat(definition.GetArg2<EntityStat>()) * statMultiplier;
    }
}
