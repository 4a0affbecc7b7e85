namespace Corvel.Model.Ged;

/// <summary>News that the player sees once, as soon as a rule holds.</summary>
[ContentType("Configuration", "Popup", "{ContentType}", true)]
public sealed class PopupInformationDefinition : IGameDataEntry, IRuleAvailabilityDefinition, IViewModel
{
    /// <summary>Under this and the id the player's blackboard notes that the popup was seen.</summary>
    public const ItemType InformationPopupBlackboardCategory = ItemType.InformationPopupState;

    public string Id { get; init; } = null!;

    public string? AvailabilityRule { get; init; }

    public string? TitleLocalisationKey { get; init; }

    public string? DescriptionLocalisationKey { get; init; }

    /// <summary>The view that opens.</summary>
    public string? PopupName { get; init; }

    public bool HasAvailabilityRule => !string.IsNullOrEmpty(AvailabilityRule);
}
