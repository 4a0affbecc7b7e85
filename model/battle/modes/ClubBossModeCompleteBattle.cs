namespace Corvel.Model.Battle.GameMode;

public sealed class ClubBossModeCompleteBattle(
    ModelCommandContext modelCommandContext, PlayerModel playerModel, IEventRuleBrokerModel eventBroker, EndResult endResult)
    : ICompleteBattle
{
    public ModelCommandContext ModelCommandContext { get; } = modelCommandContext;

    public PlayerModel PlayerModel { get; } = playerModel;

    public IEventRuleBrokerModel EventBroker { get; } = eventBroker;

    public EndResult EndResult { get; } = endResult;

    /// <summary>
    /// The club gets the damage of every attempt, also of one that was lost or given up. Whoever has lost the club meanwhile has
    /// nobody to tell.
    /// </summary>
    public void CompleteBattle()
    {
        if (PlayerModel.IsInClub) TellClub();
        EventBroker.EnterGameEventEntries(CombatReport.Create(
            PlayerModel.BattleModel!,
            GameplayMode.ClubBoss,
            PlayerModel.CurrentMission.ResultState.ToString(),
            nameof(GameplayMode.ClubBoss)));
        PlayerModel.SaveSupportInfo(SupportSearchIndexField.LastCompletedClubBossBattle, PlayerModel.CurrentMission.Id!);
    }

    void TellClub()
    {
        var bossId = PlayerModel.GetClubBossIdFromCurrentMission();
        var damage = PlayerModel.GetTotalDamageTakenByClubBoss(bossId);
        ModelCommandContext.PublishCommand(
            PlayerModel.ClubId, new EndClubBossBattleSharedCommand(PlayerModel, ModelCommandContext.Time, damage, bossId));
    }
}
