namespace Corvel.Model.Ged;

using Newtonsoft.Json;
using Orlend.Sdk.ContentManagement.Annotations;

/// <summary>One line of a dialog: who speaks, what is said and what is shown with it.</summary>
[ContentType("Character dialog", "Dialog", "{ContentType}", true)]
public sealed class CharacterDialogDefinition : IGameDataEntry, IViewModel, IEquatable<CharacterDialogDefinition>
{
    public CharacterDialogDefinition()
    {
    }

    [JsonConstructor]
    public CharacterDialogDefinition(
        string id,
        string dialogLocalisationId,
        string? speakerLocalisationId,
        string? leftElementDefinition,
        string? leftElementAnimationType,
        string? rightElementDefinition,
        string? rightElementAnimationType,
        string? middleElementDefinition,
        string? middleElementBackground,
        string? middleImageDefinition,
        string? middleElementVFX,
        string? middleElementVFXText,
        string? dialogElementType,
        string? dialogColorStyleType,
        string? dialogBackground,
        string? dialogSFX,
        bool useScreenshotAsBackground,
        bool disableSkipButton)
    {
        dialogLocalisationId.ThrowIfNullOrEmpty(nameof(dialogLocalisationId));
        Id = id;
        DialogLocalisationId = dialogLocalisationId;
        SpeakerLocalisationId = speakerLocalisationId;
        LeftElementDefinition = leftElementDefinition;
        LeftElementAnimationType = leftElementAnimationType;
        RightElementDefinition = rightElementDefinition;
        RightElementAnimationType = rightElementAnimationType;
        MiddleElementDefinition = middleElementDefinition;
        MiddleElementBackground = middleElementBackground;
        MiddleImageDefinition = middleImageDefinition;
        MiddleElementVFX = middleElementVFX;
        MiddleElementVFXText = middleElementVFXText;
        DialogElementType = dialogElementType;
        DialogColorStyleType = dialogColorStyleType;
        DialogBackground = dialogBackground;
        DialogSFX = dialogSFX;
        UseScreenshotAsBackground = useScreenshotAsBackground;
        DisableSkipButton = disableSkipButton;
    }

    /// <summary>The sequence, a dot and the place of the line in it.</summary>
    public string Id { get; } = null!;

    public string DialogLocalisationId { get; } = null!;

    [AddressableAsset(Required = false)]
    public string? LeftElementDefinition { get; } = "";

    public string? LeftElementAnimationType { get; } = "";

    [AddressableAsset(Required = false)]
    public string? RightElementDefinition { get; } = "";

    public string? RightElementAnimationType { get; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleElementDefinition { get; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleElementVFX { get; } = "";

    public string? MiddleElementVFXText { get; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleElementBackground { get; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleImageDefinition { get; } = "";

    public string? DialogElementType { get; } = "";

    public string? DialogColorStyleType { get; } = "";

    [AddressableAsset(Required = false)]
    public string? DialogBackground { get; } = "";

    public string? DialogSFX { get; } = "";

    public string? SpeakerLocalisationId { get; } = "";

    public bool UseScreenshotAsBackground { get; }

    public bool DisableSkipButton { get; }

    /// <summary>The speaker does not count.</summary>
    public bool Equals(CharacterDialogDefinition? other) => other is not null && Content.Equals(other.Content);

    public override bool Equals(object? obj) => Equals(obj as CharacterDialogDefinition);

    public override int GetHashCode() => Content.GetHashCode();

    (string, string, string?, string?, string?, string?, string?, string?, string?, string?, string?, string?, string?,
        string?, string?, bool, bool) Content =>
        (Id, DialogLocalisationId, LeftElementDefinition, LeftElementAnimationType, RightElementDefinition,
            RightElementAnimationType, MiddleElementDefinition, MiddleElementVFX, MiddleElementVFXText,
            MiddleElementBackground, MiddleImageDefinition, DialogElementType, DialogColorStyleType, DialogBackground,
            DialogSFX, UseScreenshotAsBackground, DisableSkipButton);
}
