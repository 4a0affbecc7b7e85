namespace Corvel;

using System.Globalization;

/// <summary>
/// Brings the player's club. Nobody waits for it: screens can open while there is a club and its copy is still on the way.
/// </summary>
public sealed class ClubInitializationStrategy : IStrategy
{
    /// <summary>When the player last answered the offer to join a club, in Unix milliseconds.</summary>
    public const string OnboardingTimeKey = "ClubOnbloardingTimestamp";

    const long OneDay = 24 * 60 * 60 * 1000;

    [Inject] IocContainer _iocContainer = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    public async Task ExecuteStrategyAsync(ILoggingService loggingService, CancellationToken cancelToken)
    {
        var clubs = new ClubController();
        _iocContainer.Inject(clubs);
        clubs.Initialize(_commandPipeline, cancelToken);
        _iocContainer.RegisterSingleton(clubs);
        // Rules may ask for them from now on, with a club or without.
        SetVariables((ClientExpressionEvaluator)_iocContainer.GetRequiredSingleton<ExpressionEvaluator>(), clubs);
        if (!ClubController.CanLoadClubModel(_player)) return;
        await clubs.LoadClubAsync(_player);
        if (await clubs.LoadEnragedClubBoss(_player, cancelToken))
            loggingService.Info(() => "EnrageClubBoss is ready to be used.");
    }

    void SetVariables(ClientExpressionEvaluator rules, ClubController clubs)
    {
        var wasInClub = _player.IsInClub;
        rules.SetVariable("Player.Club.Boss.State.IsDefeated", () => clubs.SharedModel?.Boss is { IsDefeated: true });
        rules.SetVariable("Player.Club.Boss.State.IsActive", () => FindActiveBoss(clubs) is not null);
        rules.SetVariable("Player.Club.Boss.AttemptsLeft", () => CountAttemptsLeft(clubs));
        rules.SetVariable("Player.IsInClub", () => wasInClub);
        rules.SetVariable("Player.Club.TimeSinceClubOnboarding", () => TimeSinceOnboarding);
        rules.SetVariable("Player.Club.ShowOnboarding", () => !_player.IsInClub && TimeSinceOnboarding >= OneDay);
    }

    ClubBoss? FindActiveBoss(ClubController clubs) =>
        clubs.SharedModel?.Boss is { } boss && !boss.IsOnCooldown(_commandPipeline.Time) ? boss : null;

    long CountAttemptsLeft(ClubController clubs) =>
        FindActiveBoss(clubs)?.GetClubBossParticipant(_commandPipeline.PublicId) is { } participant
            ? _commandPipeline.GetConfigProvider().GetConfig<long>("ClubBoss.NumberOfAttempts") - participant.BattleCount
            : 0;

    long TimeSinceOnboarding => _commandPipeline.Time
        - (long.TryParse(Prefs.GetString(OnboardingTimeKey), CultureInfo.InvariantCulture, out var time) ? time : 0);
}
