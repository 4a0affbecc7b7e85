namespace Corvel.Model.Battle.GameMode;

public sealed class LabCreateBattle : CreateBattleBase
{
    public override IBattleTeamSelectionModel GetBattleTeam() =>
        PlayerModel.TeamSelection.GetBattleTeam(BattleTeamKeys.LabKey(PlayerModel.LabProgressModel.ActiveLabId!));

    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics)
    {
        var battle = CreateAndInitBattleModel(ModelCommandContext, battleConfig);
        PlayerModel.SaveSupportInfo(SupportSearchIndexField.LastStartedLabBattle, battle.MissionId);
        return battle;
    }
}
