/*
 * Builds a runnable ability by turning each group definition into an effect group and wrapping the
 * groups in an AbilityInstance. The kind of target that a group's selector names decides which of
 * three factories builds it: enemies, characters or grid; any other kind goes by the side of the
 * source. The three factories are made once in the constructor and share one
 * EffectGroupConditions. CreateAbility keeps no reference to what it builds.
 */
namespace Corvel.Model.Battle.Ability.Effects;

/// <summary>Turns the abilities of the content into abilities of one entity.</summary>
public sealed class AbilityFactory : IAbilityFactory
{
    /// <summary>
    /// Null when the config has no logger; then nothing is traced.
    /// </summary>
    readonly ILoggingService? _logger;
    readonly CharacterEffectFactory _characterEffectFactory;
    readonly EnemyEffectFactory _enemyEffectFactory;
    readonly GridEffectFactory _gridEffectFactory;

    /// <param name="battleConfig">A valid one: the ability system has checked it.</param>
    public AbilityFactory(
        IReadWriteBattleTeam battleTeam,
        IReadWriteEnemyGrid enemiesSource,
        IAbilityTargetableGemGrid gemGrid,
        IBattleConfig battleConfig,
        IReactionSystem reactionSystem)
    {
        battleTeam.ThrowIfNull(nameof(battleTeam));
        enemiesSource.ThrowIfNull(nameof(enemiesSource));
        gemGrid.ThrowIfNull(nameof(gemGrid));
        reactionSystem.ThrowIfNull(nameof(reactionSystem));
        // One instance for all three factories, so a condition text that stands in enemy,
        // character and grid groups gets one rule and one evaluator.
        var conditions = new EffectGroupConditions();
        _logger = battleConfig.Logger;
        _enemyEffectFactory = new EnemyEffectFactory(enemiesSource, battleConfig, reactionSystem, conditions);
        _characterEffectFactory = new CharacterEffectFactory(battleTeam, battleConfig, reactionSystem, conditions);
        _gridEffectFactory = new GridEffectFactory(gemGrid, battleConfig, conditions);
    }

    /// <param name="abilityEffects">Valid ones: whoever registers an entity checks its definitions first.</param>
    public IAbility CreateAbility(
        IBattleEntity source,
        string abilityId,
        AbilityEffects abilityEffects,
        SelectionWeights<IBattleEntity>? persistentTargetingWeights)
    {
        source.ThrowIfNull(nameof(source));
        abilityEffects.ValidateTriggerCondition(source.Id, abilityId);

        // Sized by the definitions and filled by index, which keeps the run order. With zero
        // definitions the array stays empty, and the AbilityInstance constructor refuses it.
        var groups = new IEffectGroup[abilityEffects.EffectGroups.Count];
        for (var i = 0; i < groups.Length; i++)
        {
            var definition = abilityEffects.EffectGroups[i];
            // Checked before its group is built: a throw at the third definition leaves the loop,
            // and no ability with only two groups comes back.
            definition.ThrowIfMissingRequirements(source is EnemyBattleModel, abilityId, abilityEffects.TriggerDefinition);
            groups[i] = CreateEffectGroup(source, definition, persistentTargetingWeights);
        }
        if (_logger is not null) TraceAbility(_logger, source, abilityId, groups.Length);
        return new AbilityInstance(abilityId, groups);
    }

    /// <summary>
    /// Only the character factory is given the persistent targeting weights; enemy and grid groups
    /// are built without them.
    /// </summary>
    IEffectGroup CreateEffectGroup(
        IBattleEntity source, EffectGroupDefinition definition, SelectionWeights<IBattleEntity>? persistentTargetingWeights) =>
        definition.TargetSelectorId.TargetSelectorTargetType() switch
        {
            TargetSelectorTargetType.Enemy => _enemyEffectFactory.CreateEffectGroup(source, definition),
            TargetSelectorTargetType.Character =>
                _characterEffectFactory.CreateEffectGroup(source, definition, persistentTargetingWeights),
            TargetSelectorTargetType.Grid => _gridEffectFactory.CreateEffectGroup(source, definition),
            _ => CreateSameTeamEffectGroup(source, definition, persistentTargetingWeights),
        };

    /// <summary>
    /// The same selector aims at characters when a character owns the ability and at enemies when
    /// an enemy does, so the type of the source picks the factory. A source of another type throws
    /// while the ability is built, not when it runs.
    /// </summary>
    IEffectGroup CreateSameTeamEffectGroup(
        IBattleEntity source, EffectGroupDefinition definition, SelectionWeights<IBattleEntity>? persistentTargetingWeights) =>
        source switch
        {
            CharacterBattleModel => _characterEffectFactory.CreateEffectGroup(source, definition, persistentTargetingWeights),
            EnemyBattleModel => _enemyEffectFactory.CreateEffectGroup(source, definition),
            _ => throw new ArgumentException($"Type of {source.GetType().Name} is not recognized as a valid source "
                + $"for a {definition.TargetSelectorId} selector."),
        };

    /// <summary>Apart from its caller, which would else make room for the text's parts even without a log.</summary>
    static void TraceAbility(ILoggingService logger, IBattleEntity source, string abilityId, int groupCount) =>
        logger.Trace(() => $"Built {abilityId} of {source.Id} with {groupCount} effect groups.");
}
