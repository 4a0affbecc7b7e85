namespace Corvel.Model.Club;

/// <summary>What a member's damage was worth.</summary>
public enum ClubBossRankingGrade
{
    A = 'A',
    B = 'B',
    C = 'C',
    D = 'D',
    E = 'E',
}
