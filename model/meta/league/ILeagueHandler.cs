namespace Corvel.Model.League;

/// <summary>A shared model that takes part in leagues.</summary>
public interface ILeagueHandler
{
    void SetLeagueBucket(LeagueTierBucket tierBucket, ILeaderboardService leaderboardService);

    void SetCurrentTierPointLimit(int minPoints);
}
