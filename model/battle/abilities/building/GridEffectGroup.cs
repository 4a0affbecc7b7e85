namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Effects on gems. Each target is a list of cells, which every effect changes together.</summary>
public sealed class GridEffectGroup(
    IReadWriteGridModel<Gem> gemGrid,
    IBattleEntity source,
    EffectGroupDefinition definition,
    EffectGroupConditions conditions,
    ITargetSelector<List<GridIndex>> targetSelector,
    IEffect<List<GridIndex>>[] effects)
    : EffectGroup<List<GridIndex>>(source, definition, conditions, targetSelector, effects)
{
    /// <summary>The first cell stands for all, with its gem as the effect left it.</summary>
    protected override void OnEffectExecuted(List<GridIndex> model, IAbilityContext context)
    {
        if (model.Count == 0) return;
        context.PreviousBattleEntityTarget = null;
        context.PreviousGridEntityTarget = new GridGem(model[0], gemGrid.GetTileAt(model[0]));
    }
}
