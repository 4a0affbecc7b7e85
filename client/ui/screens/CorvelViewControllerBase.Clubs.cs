namespace Corvel.UI;

using System.Globalization;

public abstract partial class CorvelViewControllerBase
{
    /// <summary>Whether it is time to offer the player a club.</summary>
    protected bool ShouldShowClubOnboarding =>
        CorvelHudNotificationHelper.ClubOnBoardingShown(ExpressionEvaluator, CommandPipeline.GetConfigProvider());

    /// <summary>Whether the player has lost their club and nobody has told them yet.</summary>
    protected bool HasLostClub => FindClubs() is { UntoldLoss: not null };

    /// <summary>Tells the player why they have no club any more.</summary>
    protected async Task TellOfLostClubAsync()
    {
        if (FindClubs() is not { UntoldLoss: { } loss } clubs) return;
        clubs.UntoldLoss = null;
        await ShowErrorPopup($"{loss}.Title", $"{loss}.Message");
    }

    /// <summary>What the last boss of the club has brought the player, and they have not taken yet.</summary>
    protected ClubBossReward? BossPay =>
        FindClubs()?.SharedModel?.Members.FirstOrDefault(member => member.PublicId == CommandPipeline.PublicId)?.BossReward;

    protected void CallNextBoss() => FindClubs()?.CallNextBoss(Player);

    /// <summary>It comes after the first screens.</summary>
    ClubController? FindClubs() => IocContainer.GetSingleton<ClubController>();

    /// <summary>Offers a club to a player who has none. None when the player did not answer.</summary>
    protected async Task<ClubOnboardingResult> PromptClubOnboardingAsync()
    {
        if (Player.IsInClub) return ClubOnboardingResult.None;
        ClientAnalytics.CreateEvent(ClientAnalyticsEventType.ClubOnboardingStart).Send();
        var start = CommandPipeline.Time;
        var offer = new ClubOnboardingViewModel();
        IocContainer.Inject(offer);
        var answer = await OpenPopupAsync("ClubOnboarding", offer) as ClubOnboardingResultData;
        if (answer is not null)
            Prefs.SetString(ClubInitializationStrategy.OnboardingTimeKey, CommandPipeline.Time.ToString(CultureInfo.InvariantCulture));
        var result = answer?.Result ?? ClubOnboardingResult.None;
        ClientAnalytics.CreateEvent(ClientAnalyticsEventType.ClubOnboardingComplete)
            .AddProperty(ClientAnalyticsProperty.ElapsedTime, CommandPipeline.Time - start)
            .AddProperty(ClientAnalyticsProperty.Result, result)
            .AddProperty(ClientAnalyticsProperty.QueryUsed, answer is { BackupQueryUsed: true } ? "Backup" : "Main")
            .Send();
        return result;
    }
}
