namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Builds the effect groups that aim at characters.</summary>
sealed class CharacterEffectFactory(
    IReadWriteBattleTeam battleTeam,
    IBattleConfig battleConfig,
    IReactionSystem reactionSystem,
    EffectGroupConditions conditions)
{
    readonly CharacterSelectorFactory _characterSelectorFactory = new(battleTeam, battleConfig.RandomModel);

    public IEffectGroup CreateEffectGroup(
        IBattleEntity source,
        EffectGroupDefinition effectGroupDefinition,
        SelectionWeights<IBattleEntity>? persistentTargetingWeights)
    {
        var selector = _characterSelectorFactory.CreateSelector(source, effectGroupDefinition, persistentTargetingWeights);
        var effects = new IEffect<CharacterBattleModel>[effectGroupDefinition.EffectDefinitions.Count];
        for (var i = 0; i < effects.Length; i++)
            effects[i] = CreateEffect(source, effectGroupDefinition.EffectDefinitions[i]);
        return new EntityEffectGroup<CharacterBattleModel>(
            source,
            effectGroupDefinition.Condition,
            conditions,
            selector,
            effects,
            effectGroupDefinition.FinishExecutionEvenIfOwnerDead);
    }

    IEffect<CharacterBattleModel> CreateEffect(IBattleEntity source, EffectDefinition definition) => definition.EffectId switch
    {
        <= EffectId.DefeatEntity =>
            EffectInstanceFactory.CreateEntityEffect(definition, source, reactionSystem, battleConfig),
        EffectId.RaiseCharacter =>
            new RaiseCharacterEffect(battleTeam, definition.Deserialize<RaiseCharacterEffectDefinition>()),
        _ => throw new ArgumentException($"Can't create character effect with id {definition.EffectId}"),
    };
}
