namespace Corvel.Common;

public sealed partial class ClubController
{
    const string AnalyticsIntervalKey = "ClubBoss.Analytics.UpdateInterval";
    const long DefaultAnalyticUpdateIntervalMs = 24 * 60 * 60 * 1000;
    const int DelaySteps = 100;
    const int DelayStepMs = 10000;

    /// <summary>Spreads what all members would else report at one moment: the first report serves them all.</summary>
    internal static int GetClientSpecificMillisecondsDelay(PlayerModel player) =>
        player.PlayerDetails.PlayerIdHash % DelaySteps * DelayStepMs;

    /// <summary>Reports who is in the club, unless somebody did so within the interval.</summary>
    async Task UpdateClubAnalyticsAsync(PlayerModel player)
    {
        var interval = _configProvider.GetConfig<long>(AnalyticsIntervalKey);
        if (interval < 1) interval = DefaultAnalyticUpdateIntervalMs;
        if (!await Loop.Delay(GetClientSpecificMillisecondsDelay(player), CancellationToken) || !player.IsInClub || SharedModel is not { } club)
            return;
        if (Pipeline.Time - club.LastAnalyticUpdateTimestamp >= interval)
            Pipeline.ExecuteCommand(new SendClubAnalyticsCommand(player.ClubId, new ClubSharedModelAnalytics(club).ToJsonString()));
    }
}
