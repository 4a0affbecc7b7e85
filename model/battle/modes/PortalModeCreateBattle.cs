namespace Corvel.Model.Battle.GameMode;

/// <summary>Characters enter a portal battle as the last one of the run left them, and the relics of the run take effect.</summary>
public sealed class PortalModeCreateBattle : CreateBattleBase
{
    PortalModel Portal => PlayerModel.Portal!;

    public override IBattleTeamSelectionModel GetBattleTeam() =>
        PlayerModel.TeamSelection.GetBattleTeam(BattleTeamKeys.PortalModeKey);

    /// <summary>The step to the node closes the ways to others, so whatever can fail comes before it.</summary>
    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics)
    {
        var stage = GetCurrentStage();
        var node = stage.FindNodeById(stage.SelectedNodeId);
        stage.EnsureNodeAvailable(node);
        var team = GetBattleTeam();
        if (team is null || !team.Characters.Any())
            throw new InvalidOperationException("Attempted to start portal battle with no team");
        foreach (var character in team.Characters)
            ThrowIfFallen(character);

        var battle = CreateAndInitBattleModel(ModelCommandContext, battleConfig);
        stage.MoveToNode(node);
        foreach (var character in PlayerModel.MainInventory.Characters.Concat(Portal.AcquiredCharacters.Characters))
            Portal.GetOrAddParticipation((InventoryItem)character, analytics);
        foreach (var character in battle.BattleTeam.Models)
        {
            if (Portal.FindParticipation(character.RefId) is { } participation)
                character.InitializeHealthAndMana(participation.HealthPercentage, participation.ManaPercentage);
        }
        PlayerModel.SaveSupportInfo(SupportSearchIndexField.LastStartedPortalBattle, battle.MissionId);
        return battle;
    }

    public override IEnumerable<IDamageFilter> GetGemCascadeDamageFilters() => CreateDamageFilters(RelicApplicationStep.GemAttack);

    public override IEnumerable<IDamageFilter> GetEnemyAttackDamageFilters() =>
        CreateDamageFilters(RelicApplicationStep.EnemyDirectAttack);

    public override IEnumerable<IEntityModelFilter<CharacterBattleModel>> GetCharacterFilters()
    {
        foreach (var relic in GetRelicsAppliedAt(RelicApplicationStep.CharacterBattleStart))
        {
            yield return new EntityModelExpressionFilter<CharacterBattleModel>(
                relic.Condition, ParseTarget<EntityStat>(relic), relic.Expression);
        }
    }

    public override IEnumerable<EnvironmentAbilityDefinition> GetEnvironmentAbilityDefinitions()
    {
        foreach (var relic in GetRelicsAppliedAt(RelicApplicationStep.SpecialAbility))
        {
            ParseTarget<EntityStat>(relic);
            yield return new EnvironmentAbilityDefinition(relic.Id);
        }
    }

    PortalStageNode GetCurrentStage()
    {
        Portal.StartWorkflows();
        return Portal.GetCurrentNode()!;
    }

    void ThrowIfFallen(ICharacterItem character)
    {
        if (Portal.FindParticipation(character.RefId) is { } participation && participation.HealthPercentage <= 0)
        {
            throw new InvalidOperationException($"Trying to participate to portal battle with {character.DefinitionId}, "
                + $"whose health percentage is {participation.HealthPercentage}");
        }
    }

    IEnumerable<IDamageFilter> CreateDamageFilters(RelicApplicationStep step)
    {
        foreach (var relic in GetRelicsAppliedAt(step))
            yield return new DamageStatExpressionFilter(relic.Condition, ParseTarget<DamageStat>(relic), relic.Expression);
    }

    IEnumerable<RelicDefinition> GetRelicsAppliedAt(RelicApplicationStep step)
    {
        var definitions = ModelCommandContext.GetPortalProvider().RelicDefinitions;
        return Portal.AcquiredRelics
            .Select(relic => definitions.Single(definition => definition.Id == relic.Id))
            .Where(definition => definition.IsAppliedAt(step));
    }

    static TStat ParseTarget<TStat>(RelicDefinition relic) where TStat : struct, Enum =>
        EnumExtensions.TryParseMember(relic.TargetValue, out TStat stat)
            ? stat
            : throw new InvalidOperationException($"Unable to apply relic {relic.Id} targeting {relic.TargetValue}");
}
