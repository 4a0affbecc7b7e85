/*
 * Pairs a badge id with the address of its picture.
 */
namespace Corvel.Model.Ged;

/// <summary>A badge that a club can wear. Clubs remember its picture.</summary>
[ContentType("ClubBadgeDefinition", "Club", "{ContentType}", true)]
[View("ClubBoss badge definitions", [nameof(Id)])]
public sealed class ClubBadgeDefinition : IGameDataEntry
{
    public ClubBadgeDefinition()
    {
    }

    public ClubBadgeDefinition(string id, string? badgeName)
    {
        Id = id;
        BadgeName = badgeName;
    }

    /// <summary>
    /// Digits only, yet kept as text, so "7" and "07" are different ids.
    /// </summary>
    [Required]
    [StringValidation(@"^\d+$")]
    public string Id { get; init; } = null!;

    [AddressableAsset]
    public string? BadgeName { get; init; }
}
