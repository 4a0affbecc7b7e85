/*
 * Answers three names from the enemy itself and passes other names on to EntityExpressionFilter,
 * so one rule can mix both kinds of values.
 */
namespace Corvel.Model.Battle.Ability.Selector.Filter;

/// <summary>Rules about enemies also see what the enemy is about to do.</summary>
public sealed class EnemyExpressionFilter(string expression) : EntityExpressionFilter<EnemyBattleModel>(expression)
{
    protected override bool TryGetVariable(EnemyBattleModel target, string name, out Value value)
    {
        switch (name)
        {
            // nameof makes the property's name part of the rule language: after a rename, rules
            // with the old name no longer reach this case.
            case nameof(target.CanAttack):
                value = target.CanAttack;
                return true;
            case nameof(target.ActionTimer):
                value = target.ActionTimer;
                return true;
            case nameof(target.IntendsToUseAbility):
                value = target.IntendsToUseAbility;
                return true;
            default:
                return base.TryGetVariable(target, name, out value);
        }
    }
}
