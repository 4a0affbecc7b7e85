namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    [Inject(optional: true)] ClubController? _clubController = null;
    [Inject(optional: true)] ExpressionEvaluator? _expressionEvaluator = null;

    /// <summary>Pay waits for the player there, or somebody should ask about a club.</summary>
    public bool ShouldShowClubBossNotification() =>
        _player.IsFeatureUnlocked(FeatureUnlock.ClubBoss)
        && (ClubOnBoardingShown(_expressionEvaluator, Content.GetConfigProvider())
            || PlayerHasPendingClubBossRewards(_player, _clubController?.SharedModel));

    /// <summary>The player could be in a club.</summary>
    public bool ShouldShowNotificationForSocial() =>
        !_player.IsInClub && (_player.IsFeatureUnlocked(FeatureUnlock.ClubBoss) || _player.IsFeatureUnlocked(FeatureUnlock.Club));

    /// <summary>The setting names a variable; before the clubs are known to the rules there is none.</summary>
    public static bool ClubOnBoardingShown(ExpressionEvaluator? expressionEvaluator, IConfigProvider configProvider) =>
        configProvider.GetConfig<string>("Club.ShowOnboardingRule") is var variable
        && expressionEvaluator?.IsVariableDefined(variable) == true
        && expressionEvaluator.EvaluateValue(variable);

    public static bool PlayerHasPendingClubBossRewards(PlayerModel player, ClubSharedModel? clubSharedModel) =>
        player.IsInClub && clubSharedModel?.Members.FirstOrDefault(member => member.PublicId == player.PlayerDetails.PlayerId)?.BossReward is not null;
}
