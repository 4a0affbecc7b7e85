/*
 * Holds one line of a dialog as data that is fixed once built: its texts by localisation id and
 * the elements, effects and backgrounds shown with it. Json.NET builds it through the long
 * constructor, which refuses a line without a text id; code may use an object initializer instead,
 * which has no such check. Equality and hash both come from the private Content tuple, so a new
 * property only counts once it is added there. CharacterDialogProvider splits the Id to group and
 * order the lines.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>One line of a dialog: who speaks, what is said and what is shown with it.</summary>
[ContentType("Character dialog", "Dialog", "{ContentType}", true)]
public sealed class CharacterDialogDefinition : IGameDataEntry, IViewModel, IEquatable<CharacterDialogDefinition>
{
    /// <summary>
    /// Leaves Id and DialogLocalisationId null unless the initializer sets them; the optional texts
    /// start empty.
    /// </summary>
    public CharacterDialogDefinition()
    {
    }

    /// <summary>
    /// Json.NET pairs these parameters with the properties by name, ignoring case, so both must be
    /// renamed together. A text that the JSON lacks arrives as null and replaces the empty default
    /// of its property.
    /// </summary>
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
        // The id is not checked here; one without a sequence and number fails later, when
        // CharacterDialogProvider parses it.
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
    public string Id { get; init; } = null!;

    public string DialogLocalisationId { get; init; } = null!;

    /// <summary>
    /// Null and empty differ in comparisons, so a line read from JSON without this field does not
    /// equal one that kept the default.
    /// </summary>
    [AddressableAsset(Required = false)]
    public string? LeftElementDefinition { get; init; } = "";

    public string? LeftElementAnimationType { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string? RightElementDefinition { get; init; } = "";

    public string? RightElementAnimationType { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleElementDefinition { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleElementVFX { get; init; } = "";

    public string? MiddleElementVFXText { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleElementBackground { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string? MiddleImageDefinition { get; init; } = "";

    public string? DialogElementType { get; init; } = "";

    public string? DialogColorStyleType { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string? DialogBackground { get; init; } = "";

    public string? DialogSFX { get; init; } = "";

    /// <summary>
    /// Two lines that differ only here are equal, so a set would keep just one of them.
    /// </summary>
    public string? SpeakerLocalisationId { get; init; } = "";

    public bool UseScreenshotAsBackground { get; init; }

    public bool DisableSkipButton { get; init; }

    /// <summary>The speaker does not count.</summary>
    public bool Equals(CharacterDialogDefinition? other) => other is not null && Content.Equals(other.Content);

    /// <summary>
    /// An object of another type becomes null in the cast and is therefore unequal.
    /// </summary>
    public override bool Equals(object? obj) => Equals(obj as CharacterDialogDefinition);

    /// <summary>
    /// String hashes change from one process to the next, so this value must not be stored.
    /// </summary>
    public override int GetHashCode() => Content.GetHashCode();

    (string, string, string?, string?, string?, string?, string?, string?, string?, string?, string?, string?, string?,
        string?, string?, bool, bool) Content =>
        (Id, DialogLocalisationId, LeftElementDefinition, LeftElementAnimationType, RightElementDefinition,
            RightElementAnimationType, MiddleElementDefinition, MiddleElementVFX, MiddleElementVFXText,
            MiddleElementBackground, MiddleImageDefinition, DialogElementType, DialogColorStyleType, DialogBackground,
            DialogSFX, UseScreenshotAsBackground, DisableSkipButton);
}
