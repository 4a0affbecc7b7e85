namespace Corvel.Model.Battle.GameMode;

using Corvel.Model.Adventure;
using Corvel.Model.Adventure.Relics;
using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Characters;
using Corvel.Model.Battle.Damage;
using Corvel.Model.Battle.Entity;
using Corvel.Model.Ged;
using Orlend.Sdk.ModelFramework;

/// <summary>Characters enter an adventure battle with the wounds of the campaign, and its relics take effect.</summary>
public sealed class AdventureModeCreateBattle : CreateBattleBase
{
    readonly string battleTeamId;
    readonly INormalizedCharacterStatsProvider statsProvider;
    readonly IAdventureDefinitionProvider definitionProvider;
    readonly IRelicStorage relicStorage;

    public AdventureModeCreateBattle(
        string battleTeamId,
        INormalizedCharacterStatsProvider statsProvider,
        IAdventureDefinitionProvider definitionProvider,
        IRelicStorage relicStorage)
    {
        battleTeamId.ThrowIfNull(nameof(battleTeamId));
        statsProvider.ThrowIfNull(nameof(statsProvider));
        this.battleTeamId = battleTeamId;
        this.statsProvider = statsProvider;
        this.definitionProvider = definitionProvider;
        this.relicStorage = relicStorage;
    }

    public override IBattleTeamSelectionModel GetBattleTeam() => PlayerModel.TeamSelection.GetBattleTeam(battleTeamId);

    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics)
    {
        foreach (var character in battleConfig.Characters)
        {
            if (statsProvider.GetNormalizedCharacterHealthByRefId(character.RefId) <= 0)
                throw new InvalidOperationException("Can't create an adventure-battle with dead characters in the battle-team.");
        }
        var battle = CreateAndInitBattleModel(ModelCommandContext, battleConfig);
        battle.BattleTeam.UpdateCharacterStats(statsProvider);
        return battle;
    }

    public override IEnumerable<IDamageFilter> GetGemCascadeDamageFilters() =>
        new RelicDamageFilterFactory(RelicType.GemDamage, relicStorage, definitionProvider.GetRelicDefinitions()).Create();

    public override IEnumerable<IDamageFilter> GetEnemyAttackDamageFilters() =>
        new RelicDamageFilterFactory(RelicType.EnemyDamage, relicStorage, definitionProvider.GetRelicDefinitions()).Create();

    public override IEnumerable<IEntityModelFilter<CharacterBattleModel>> GetCharacterFilters() =>
        new RelicEntityModelFilterFactory(RelicType.CharacterStat, relicStorage, definitionProvider.GetRelicDefinitions()).Create();

    public override IEnumerable<EnvironmentAbilityDefinition> GetEnvironmentAbilityDefinitions() =>
        new RelicEnvironmentAbilityDefinitionFactory(relicStorage, definitionProvider.GetRelicDefinitions()).Create();
}
