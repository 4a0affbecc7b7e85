namespace Corvel.Model.Battle.Ability.Effects;

using static Corvel.Model.Battle.Ability.TargetSelectorsDataTypes;

/// <summary>Makes the selectors of effect groups that aim at characters.</summary>
public sealed class CharacterSelectorFactory
{
    readonly IModelSource<CharacterBattleModel> _characterSource;
    readonly IRandomModel _randomModel;
    readonly TargetFilterFactory _targetFilterFactory = new();

    public CharacterSelectorFactory(IModelSource<CharacterBattleModel> characterSource, IRandomModel randomModel)
    {
        characterSource.ThrowIfNull(nameof(characterSource));
        randomModel.ThrowIfNull(nameof(randomModel));
        _characterSource = characterSource;
        _randomModel = randomModel;
    }

    /// <param name="persistentTargetingWeights">Needed by the weighted selectors, which only enemies use.</param>
    public ITargetSelector<CharacterBattleModel> CreateSelector(
        IBattleEntity owner,
        EffectGroupDefinition effectGroupDefinition,
        SelectionWeights<IBattleEntity>? persistentTargetingWeights)
    {
        var source = _characterSource;
        var random = _randomModel;
        var count = effectGroupDefinition.TargetCount;
        var dead = effectGroupDefinition.CanSelectDeadTargets;
        var filter = _targetFilterFactory.CreateCharacterFilters(
            effectGroupDefinition.TargetFilterPriorityExpressions, owner.GetType());
        return effectGroupDefinition.TargetSelectorId switch
        {
            TargetSelectorId.RandomAlly =>
                new RandomAllySelector<CharacterBattleModel>((CharacterBattleModel)owner, source, count, dead, random, filter),
            TargetSelectorId.TargetSelf => new SelfEntitySelector<CharacterBattleModel>((CharacterBattleModel)owner, filter),
            TargetSelectorId.RandomCharacter =>
                new RandomEntitySelector<CharacterBattleModel>(source, count, dead, random, filter),
            TargetSelectorId.RandomNonduplicateCharacter =>
                new RandomNonduplicateSelector<CharacterBattleModel>(source, count, dead, random, filter),
            TargetSelectorId.LowestHealthCharacter =>
                new LowestHealthSelector<CharacterBattleModel>(source, count, dead, filter),
            TargetSelectorId.WeightedRandomCharacter => new WeightedRandomSelector<CharacterBattleModel>(
                source, count, dead, random, filter, persistentTargetingWeights),
            TargetSelectorId.WeightedRandomNonduplicateCharacter => new WeightedRandomNonduplicateSelector<CharacterBattleModel>(
                source, count, dead, random, filter, persistentTargetingWeights),
            TargetSelectorId.HighestHealthCharacter =>
                new HighestHealthSelector<CharacterBattleModel>(source, count, dead, filter),
            TargetSelectorId.HighestAttackCharacter =>
                new HighestAttackSelector<CharacterBattleModel>(source, count, dead, filter),
            TargetSelectorId.ActingCharacter => new ActingEntitySelector<CharacterBattleModel>(source, dead, filter),
            TargetSelectorId.ActionSubjectCharacter =>
                new ActionSubjectEntitySelector<CharacterBattleModel>(source, dead, filter),
            TargetSelectorId.PreviousEffectTargetedCharacter =>
                new PreviousEffectBattleEntitySelector<CharacterBattleModel>(source, dead, filter),
            TargetSelectorId.AllCharactersWithSourceColor =>
                new SameFactionEntitiesSelector<CharacterBattleModel>(owner, source, dead, filter),
            TargetSelectorId.CharactersUnderEnemy => CreateUnderEnemySelector(),
            TargetSelectorId.RandomNonduplicateAlly => new RandomNonduplicateAllySelector<CharacterBattleModel>(
                (CharacterBattleModel)owner, source, count, dead, random, filter),
            var id => throw new ArgumentException($"Can't create character target selector with id {id}"),
        };

        CharacterUnderEnemySelector CreateUnderEnemySelector()
        {
            var data = effectGroupDefinition.SelectorArgumentsAs<EnemyToCharactersSelectionData>();
            return new CharacterUnderEnemySelector(
                owner, source, data.SelectionType, data.AllowRepeat, count, dead, random, filter);
        }
    }
}
