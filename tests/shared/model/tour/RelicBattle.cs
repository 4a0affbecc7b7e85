namespace Corvel.Tests;

using Corvel.Model;
using Corvel.Model.Battle;
using Corvel.Model.Battle.Ability;
using Corvel.Model.Battle.Characters;
using Corvel.Model.Battle.GameMode;
using Corvel.Model.Ged;
using Orlend.Sdk.ModelFramework;

/// <summary>A battle of the story's team with a relic that helps it.</summary>
sealed class RelicBattle(RelicDefinition relic) : CreateBattleBase
{
    public void Prepare(ModelCommandContext context, PlayerModel player, IAbilityAnimationQueue? queue) =>
        player.SetNewBattleModel(CreateBattle(context, player, queue, customGrid: null), context);

    public override IBattleTeamSelectionModel GetBattleTeam() => PlayerModel.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);

    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics) =>
        CreateAndInitBattleModel(ModelCommandContext, battleConfig);

    public override IEnumerable<EnvironmentAbilityDefinition> GetEnvironmentAbilityDefinitions() =>
        [new EnvironmentAbilityDefinition(relic.Id)];
}
