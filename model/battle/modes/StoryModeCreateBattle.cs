/*
 * Supplies the story mode's choices for creating a battle: the team selected under its own key,
 * and the standard battle model.
 */
namespace Corvel.Model.Battle.GameMode;

public sealed class StoryModeCreateBattle : CreateBattleBase
{
    public override IBattleTeamSelectionModel GetBattleTeam() =>
        PlayerModel.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey);

    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics) =>
        CreateAndInitBattleModel(ModelCommandContext, battleConfig);
}
