/*
 * Carries the entries of the club form to CreateClubDataValidator, which reads them when it
 * validates, so later changes count too.
 */
namespace Corvel.UI.Club.Validators;

/// <summary>What somebody has entered to found a club or to change it.</summary>
public sealed class ClubEditContext(
    string clubName, string clubDescription, string clubBadge, int clubRequiredLevel,
    int clubMinimumLevelAllowed, int clubMaximumLevelAllowed, CorvelLanguageCode languageCode)
{
    public string ClubName { get; set; } = clubName;

    public string ClubDescription { get; set; } = clubDescription;

    public string ClubBadge { get; set; } = clubBadge;

    public int ClubRequiredLevel { get; set; } = clubRequiredLevel;

    public int ClubMinimumLevelAllowed { get; set; } = clubMinimumLevelAllowed;

    public int ClubMaximumLevelAllowed { get; set; } = clubMaximumLevelAllowed;

    /// <summary>
    /// Not taken by the constructor: it has the enum's zero value until somebody sets it, and
    /// CreateClubDataValidator does not consult it.
    /// </summary>
    public ProfanityStatus NameProfanityStatus { get; set; }

    public ProfanityStatus DescriptionProfanityStatus { get; set; }

    public CorvelLanguageCode LanguageCode { get; set; } = languageCode;
}
