/*
 * Resolves the names in a rule against one fighter, first in the table for fighters, then in the
 * one for temporary effects. A name in neither gives false, and ExpressionFilter then tries its
 * constants. The tables are static, so the filters of one TEntity share them.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

using System.Collections.Frozen;

/// <summary>Keeps the fighters for whom a rule holds. It names their values without a prefix, such as "CurrentHealth".</summary>
public class EntityExpressionFilter<TEntity>(string expression) : ExpressionFilter<TEntity>(expression)
    where TEntity : class, IBattleEntity
{
    static readonly FrozenDictionary<string, BattleVariable<IBattleEntity>> OfFighters = BattleVariable.OfFighters.ByName();
    static readonly FrozenDictionary<string, BattleVariable<ITemporaryEffectController>> OfEffects =
        BattleVariable.OfEffects.ByName();

    protected override bool TryGetVariable(TEntity target, string name, out Value value)
    {
        if (OfFighters.TryGetValue(name, out var ofFighter))
        {
            value = ofFighter.Read(target);
            return true;
        }
        if (OfEffects.TryGetValue(name, out var ofEffects))
        {
            // A fighter without an effect controller, such as an AbilityOwner, gives the
            // variable's neutral value, so the rule can still be evaluated.
            value = target.TemporaryEffectController is { } effects ? ofEffects.Read(effects) : ofEffects.Neutral;
            return true;
        }
        value = default;
        return false;
    }

    protected override Value ApplyMethod(TEntity target, string name, Value parameterValue) =>
        name == "HasTag" ? target.HasTag((string?)parameterValue) : base.ApplyMethod(target, name, parameterValue);
}
