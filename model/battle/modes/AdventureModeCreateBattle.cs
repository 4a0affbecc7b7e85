namespace Corvel.Model.Battle.GameMode;

/// <summary>Characters enter an adventure battle with the wounds of the campaign, and its relics take effect.</summary>
public sealed class AdventureModeCreateBattle : CreateBattleBase
{
    readonly string _battleTeamId;
    readonly INormalizedCharacterStatsProvider _statsProvider;
    readonly IAdventureDefinitionProvider _definitionProvider;
    readonly IRelicStorage _relicStorage;

    public AdventureModeCreateBattle(
        string battleTeamId,
        INormalizedCharacterStatsProvider statsProvider,
        IAdventureDefinitionProvider definitionProvider,
        IRelicStorage relicStorage)
    {
        battleTeamId.ThrowIfNull(nameof(battleTeamId));
        statsProvider.ThrowIfNull(nameof(statsProvider));
        _battleTeamId = battleTeamId;
        _statsProvider = statsProvider;
        _definitionProvider = definitionProvider;
        _relicStorage = relicStorage;
    }

    public override IBattleTeamSelectionModel GetBattleTeam() => PlayerModel.TeamSelection.GetBattleTeam(_battleTeamId);

    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics)
    {
        foreach (var character in battleConfig.Characters)
        {
            if (_statsProvider.GetNormalizedCharacterHealthByRefId(character.RefId) <= 0)
                throw new InvalidOperationException("Can't create an adventure-battle with dead characters in the battle-team.");
        }
        var battle = CreateAndInitBattleModel(ModelCommandContext, battleConfig);
        battle.BattleTeam.UpdateCharacterStats(_statsProvider);
        return battle;
    }

    public override IEnumerable<IDamageFilter> GetGemCascadeDamageFilters() =>
        new RelicDamageFilterFactory(RelicType.GemDamage, _relicStorage, _definitionProvider.GetRelicDefinitions()).Create();

    public override IEnumerable<IDamageFilter> GetEnemyAttackDamageFilters() =>
        new RelicDamageFilterFactory(RelicType.EnemyDamage, _relicStorage, _definitionProvider.GetRelicDefinitions()).Create();

    public override IEnumerable<IEntityModelFilter<CharacterBattleModel>> GetCharacterFilters() =>
        new RelicEntityModelFilterFactory(RelicType.CharacterStat, _relicStorage, _definitionProvider.GetRelicDefinitions()).Create();

    public override IEnumerable<EnvironmentAbilityDefinition> GetEnvironmentAbilityDefinitions() =>
        new RelicEnvironmentAbilityDefinitionFactory(_relicStorage, _definitionProvider.GetRelicDefinitions()).Create();
}
