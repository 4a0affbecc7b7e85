namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Builds the effect groups that aim at gems.</summary>
sealed class GridEffectFactory(
    IAbilityTargetableGemGrid gemGrid,
    IBattleConfig battleConfig,
    EffectGroupConditions conditions)
{
    readonly GridSelectorFactory _gridSelectorFactory = new(gemGrid.Grid, battleConfig.RandomModel);

    public IEffectGroup CreateEffectGroup(IBattleEntity source, EffectGroupDefinition effectGroupDefinition)
    {
        var selector = _gridSelectorFactory.CreateSelector(source, effectGroupDefinition);
        var effects = new IEffect<List<GridIndex>>[effectGroupDefinition.EffectDefinitions.Count];
        for (var i = 0; i < effects.Length; i++)
            effects[i] = CreateEffect(source, effectGroupDefinition.EffectDefinitions[i]);
        return new GridEffectGroup(
            gemGrid.Grid,
            source,
            effectGroupDefinition.Condition,
            conditions,
            selector,
            effects,
            effectGroupDefinition.FinishExecutionEvenIfOwnerDead);
    }

    IEffect<List<GridIndex>> CreateEffect(IBattleEntity source, EffectDefinition definition) => definition.EffectId switch
    {
        EffectId.ActivateGem => new ActivateGemEffect(source, gemGrid.Grid),
        EffectId.ChangeGemColor => new ChangeGemColorEffect(
            source, gemGrid.Grid, definition.Deserialize<ChangeGemColorEffectDefinition>()),
        EffectId.CreateGemAbilityOwner => new CreateGemAbilityOwnerEffect(
            source, gemGrid, definition.Deserialize<CreateGemAbilityOwnerEffectDefinition>()),
        EffectId.EmpowerGem => new EmpowerGemEffect(source, gemGrid),
        EffectId.CrackGem => new CrackGemEffect(source, gemGrid),
        _ => throw new ArgumentException($"Can't create gem grid effect with id {definition.EffectId}"),
    };
}
