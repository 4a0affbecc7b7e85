namespace Corvel.Model.Battle.GameMode;

public sealed class ClubBossModeCreateBattle : CreateBattleBase
{
    public override IBattleTeamSelectionModel GetBattleTeam() =>
        PlayerModel.TeamSelection.GetBattleTeam(BattleTeamKeys.ClubBossModeKey);

    /// <summary>The attempt counts from now on, however the battle ends.</summary>
    public override BattleModel PrepareBattle(IBattleConfig battleConfig, IAnalyticsManager analytics)
    {
        var battle = CreateAndInitBattleModel(ModelCommandContext, battleConfig);
        ModelCommandContext.PublishCommand(PlayerModel.ClubId, new IncreasePlayerBattleCountSharedCommand());
        PlayerModel.SaveSupportInfo(SupportSearchIndexField.LastStartedClubBossBattle, battle.MissionId);
        return battle;
    }
}
