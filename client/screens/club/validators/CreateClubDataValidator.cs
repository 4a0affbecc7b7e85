/*
 * Answers with a single yes or no, without telling which entry failed. The context is kept, not
 * copied, so Validate judges what it holds at the moment of the call.
 */
namespace Corvel.UI.Club.Validators;

/// <summary>Is everything entered that a club needs?</summary>
public sealed class CreateClubDataValidator
{
    /// <summary>Stands where nobody has chosen a badge yet.</summary>
    public const string DefaultClubBadgeName = "Club_Badge_Empty";

    const int ShortestText = 3;

    readonly ClubEditContext _clubEditContext;

    public CreateClubDataValidator(ClubEditContext clubEditContext)
    {
        clubEditContext.ThrowIfNull("clubEditContext cannot be null");
        _clubEditContext = clubEditContext;
    }

    /// <summary>
    /// Both level limits are included: with 2 to 10 allowed, 2 and 10 pass and 11 fails.
    /// </summary>
    public bool Validate() =>
        _clubEditContext.ClubName.Length >= ShortestText
        && _clubEditContext.ClubDescription.Length >= ShortestText
        && _clubEditContext.ClubBadge is not (null or "" or DefaultClubBadgeName)
        && _clubEditContext.ClubRequiredLevel >= _clubEditContext.ClubMinimumLevelAllowed
        && _clubEditContext.ClubRequiredLevel <= _clubEditContext.ClubMaximumLevelAllowed;
}
