/*
 * Turns a group definition into an EntityEffectGroup over characters, joining a selector with one
 * effect object per effect definition, in the same order. Selector and effects are made once here
 * and then used by each run of the group.
 */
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
        IBattleEntity source, EffectGroupDefinition definition, SelectionWeights<IBattleEntity>? persistentTargetingWeights) => new EntityEffectGroup<CharacterBattleModel>(
        source,
        definition,
        conditions,
        _characterSelectorFactory.CreateSelector(source, definition, persistentTargetingWeights),
        [.. definition.EffectDefinitions.Select(effect => CreateEffect(source, effect))]);

    /// <summary>
    /// The first arm compares enum values by number: ids up to and including DefeatEntity go to
    /// EffectInstanceFactory, so the numbering of EffectId decides the route. RaiseCharacter needs
    /// the team and is built here; any other id throws while the group is built.
    /// </summary>
    IEffect<CharacterBattleModel> CreateEffect(IBattleEntity source, EffectDefinition definition) => definition.EffectId switch
    {
        <= EffectId.DefeatEntity =>
            EffectInstanceFactory.CreateEntityEffect(definition, source, reactionSystem, battleConfig),
        EffectId.RaiseCharacter =>
            new RaiseCharacterEffect(battleTeam, definition.Deserialize<RaiseCharacterEffectDefinition>()),
        _ => throw new ArgumentException($"Can't create character effect with id {definition.EffectId}"),
    };
}
