/*
 * Builds a battle through the base class from the player's story team and sets it on the player,
 * with one environment ability named by the relic's id.
 */
namespace Corvel.Tests;

/// <summary>A battle of the story's team with a relic that helps it.</summary>
sealed class RelicBattle(RelicDefinition relic) : CreateBattleBase
{
    public void Prepare(ModelCommandContext context, PlayerModel player, IAbilityAnimationQueue? queue) =>
        player.SetNewBattleModel(CreateBattle(context, player, queue, customGrid: null), context);

    public override IBattleTeamSelectionModel GetBattleTeam() => PlayerModel.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);

    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics) =>
        CreateAndInitBattleModel(ModelCommandContext, battleConfig);

    /// <summary>
    /// The relic joins only through this definition; nothing is added to the player here.
    /// </summary>
    public override IEnumerable<EnvironmentAbilityDefinition> GetEnvironmentAbilityDefinitions() =>
        [new EnvironmentAbilityDefinition(relic.Id)];
}
