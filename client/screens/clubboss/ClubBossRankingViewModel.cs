namespace Corvel.UI;

/// <summary>Who has done how much to the boss of the club.</summary>
public sealed class ClubBossRankingViewModel(ClubBoss boss, Guid clientPublicId) : IViewModel
{
    const int Podium = 3;

    /// <summary>The boss keeps them in the order of their damage.</summary>
    public IReadOnlyList<ClubBossParticipantViewModel> GetAllParticipants() =>
        [.. boss.Participants.Select((participant, place) => new ClubBossParticipantViewModel(
            participant, place + 1, GradeParticipant(place + 1, participant.TotalDamage), participant.PublicId == clientPublicId))];

    /// <summary>The first three, and for one of them whoever is fourth, for others themselves. Whoever is not among them sees three.</summary>
    public IReadOnlyList<ClubBossParticipantViewModel> GetRankedParticipants()
    {
        var all = GetAllParticipants();
        var last = all.FirstOrDefault(participant => participant.HighlightParticipant) is { } player ? Math.Max(player.PlayerRank, Podium + 1) : 0;
        return [.. all.Where(participant => participant.PlayerRank <= Podium || participant.PlayerRank == last)];
    }

    ClubBossRankingGrade GradeParticipant(int rank, long damage) =>
        ClubBossRewardTierOffsetAdjuster.GetAdjustedGrade(rank, boss.PlayerDamagePerBossHealth(damage));
}
