/*
 * Shapes one participant for display; rank, grade and whether it is the player are decided by the
 * caller.
 */
namespace Corvel.UI.Club;

/// <summary>A row of the ranking.</summary>
public sealed class ClubBossParticipantViewModel(ClubBossParticipant participant, int rank, ClubBossRankingGrade grade, bool isPlayer) : IViewModel
{
    public Guid PublicId => participant.PublicId;

    public int PlayerRank => rank;

    public string PlayerDamage => GroupedNumber.Write(participant.TotalDamage);

    /// <summary>
    /// The grade's enum name becomes part of the image path, so renaming a grade changes which
    /// image is asked for.
    /// </summary>
    public string PlayerGradeImagePath => $"UI_ClubBoss[Icon_Grade_{grade}]";

    /// <summary>The row is the player's own.</summary>
    public bool HighlightParticipant => isPlayer;

    public RowState State => isPlayer ? RowState.Ready : RowState.Open;
}
