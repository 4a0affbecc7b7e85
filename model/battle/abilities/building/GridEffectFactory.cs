/*
 * Turns an effect group definition into a group that selects lists of cells and changes the gems
 * in them. Selector, effects and group work on the same gemGrid.Grid, so a later effect meets the
 * gems as an earlier one left them.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Builds the effect groups that aim at gems.</summary>
sealed class GridEffectFactory(
    IAbilityTargetableGemGrid gemGrid,
    IBattleConfig battleConfig,
    EffectGroupConditions conditions)
{
    readonly GridSelectorFactory _gridSelectorFactory = new(gemGrid.Grid, battleConfig.RandomModel);

    public IEffectGroup CreateEffectGroup(IBattleEntity source, EffectGroupDefinition definition) => new GridEffectGroup(
        gemGrid.Grid,
        source,
        definition,
        conditions,
        _gridSelectorFactory.CreateSelector(source, definition),
        [.. definition.EffectDefinitions.Select(effect => CreateEffect(source, effect))]);

    /// <summary>
    /// Effects that only swap gems get the plain grid. Those that also register ability owners or
    /// update the special gem total need the whole gemGrid. Empower and crack share one class,
    /// which tells them apart by the id passed in.
    /// </summary>
    IEffect<List<GridIndex>> CreateEffect(IBattleEntity source, EffectDefinition definition) => definition.EffectId switch
    {
        EffectId.ActivateGem => new ActivateGemEffect(source, gemGrid.Grid),
        EffectId.ChangeGemColor => new ChangeGemColorEffect(
            source, gemGrid.Grid, definition.Deserialize<ChangeGemColorEffectDefinition>()),
        EffectId.CreateGemAbilityOwner => new CreateGemAbilityOwnerEffect(
            source, gemGrid, definition.Deserialize<CreateGemAbilityOwnerEffectDefinition>()),
        EffectId.EmpowerGem or EffectId.CrackGem => new EmpowerOrCrackGemEffect(definition.EffectId, source, gemGrid),
        _ => throw new ArgumentException($"Can't create gem grid effect with id {definition.EffectId}"),
    };
}
