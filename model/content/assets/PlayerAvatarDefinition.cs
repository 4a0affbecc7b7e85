/*
 * Ties an avatar id, annotated to consist of digits only, to the addressable asset that shows it;
 * the asset name may be null.
 */
namespace Corvel.Model.Ged;

/// <summary>A picture that players can choose for themselves.</summary>
[ContentType("PlayerAvatarDefinition", "Assets", "{ContentType}", true)]
[View("Player avatars", [nameof(Id)])]
public sealed class PlayerAvatarDefinition : IGameDataEntry, IViewModel
{
    [Required]
    [StringValidation(@"^\d+$")]
    public string Id { get; init; } = null!;

    [AddressableAsset]
    public string? AvatarName { get; init; }
}
