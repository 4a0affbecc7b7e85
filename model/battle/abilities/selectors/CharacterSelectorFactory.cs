/*
 * Turns an effect group's definition into a selector that draws from the character source. The
 * target filter is built first and passed to whichever selector is made. Ids that only make sense
 * for characters are handled here, and the rest go on to EntitySelectorFactory, which throws for
 * an id it does not know.
 */
namespace Corvel.Model.Battle.Ability.Effects;

using static Corvel.Model.Battle.Ability.TargetSelectorsDataTypes;

/// <summary>Makes the selectors of effect groups that aim at characters.</summary>
public sealed class CharacterSelectorFactory(IModelSource<CharacterBattleModel> characterSource, IRandomModel randomModel)
{
    readonly TargetFilterFactory _targetFilterFactory = new();

    /// <param name="weights">Needed by the weighted selectors, which only enemies use.</param>
    public ITargetSelector<CharacterBattleModel> CreateSelector(
        IBattleEntity owner, EffectGroupDefinition group, SelectionWeights<IBattleEntity>? weights)
    {
        var count = group.TargetCount;
        var dead = group.CanSelectDeadTargets;
        // The filter depends on the owner's runtime type, not on the IBattleEntity interface, so
        // the same expressions are read with the owner's concrete class in view.
        var filter = _targetFilterFactory.CreateCharacterFilters(group.TargetFilterPriorityExpressions, owner.GetType());
        switch (group.TargetSelectorId)
        {
            case TargetSelectorId.WeightedRandomCharacter:
                return new WeightedRandomSelector<CharacterBattleModel>(characterSource, count, dead, randomModel, filter, weights);
            case TargetSelectorId.WeightedRandomNonduplicateCharacter:
                return new WeightedRandomNonduplicateSelector<CharacterBattleModel>(
                    characterSource, count, dead, randomModel, filter, weights);
            case TargetSelectorId.CharactersUnderEnemy:
                // The arguments are read only in this case, because other selector ids have a
                // different argument record or none.
                var under = group.SelectorArgumentsAs<EnemyToCharactersSelectionData>();
                return new CharacterUnderEnemySelector(
                    owner, characterSource, under.SelectionType, under.AllowRepeat, count, dead, randomModel, filter);
            default:
                return EntitySelectorFactory.CreateSelector(owner, group, characterSource, randomModel, filter);
        }
    }
}
