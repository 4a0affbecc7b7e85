namespace Corvel.UI;

/// <summary>Who has done how much to the boss of the club.</summary>
public sealed class ClubBossRankingViewModel(ClubBoss boss, Guid clientPublicId) : IViewModel
{
    const int Podium = 3;

    /// <summary>The boss keeps them in the order of their damage.</summary>
    public IReadOnlyList<ClubBossParticipantViewModel> GetAllParticipants() =>
        [.. boss.Participants.Select((participant, place) => new ClubBossParticipantViewModel(
            participant, place + 1, GradeParticipant(place + 1, participant.TotalDamage), participant.PublicId == clientPublicId))];

    /// <summary>The first three, and the player or whoever is fourth.</summary>
    public IReadOnlyList<ClubBossParticipantViewModel> GetRankedParticipants()
    {
        var all = GetAllParticipants();
        var isPlayerFurtherDown = all.Skip(Podium).Any(participant => participant.HighlightParticipant);
        return [.. all.Take(Podium), .. all.Skip(Podium).Where(participant => !isPlayerFurtherDown || participant.HighlightParticipant).Take(1)];
    }

    ClubBossRankingGrade GradeParticipant(int rank, long damage) =>
        ClubBossRewardTierOffsetAdjuster.GetAdjustedGrade(rank, boss.PlayerDamagePerBossHealth(damage));
}
