/*
 * Holds the popup names, text keys and tile name rule that the adventure code shares. The popup
 * names and text keys are constants, which the C# compiler copies into the code that uses them, so
 * other assemblies must be rebuilt after a value changes. The tile rule is code: AdventureMapModel
 * asks IsEmptyPuzzleNode before it puts a puzzle trigger or target on the map, and puts no node
 * there when the answer is true.
 */
namespace Corvel.Model.Adventure;

/// <summary>Names and numbers that rules and screens of the moor share.</summary>
public static class AdventureConstants
{
    // --- Popups of the moor ---

    public const string HealStepConfirmationPopupName = "AdventureHealthConfirmation";
    public const string ReviveStepConfirmationPopupName = "AdventureReviveConfirmation";
    public const string GetAllyStepConfirmationPopupName = "AdventureCharacterSelection";
    public const string PortalConfirmationPopupName = "AdventurePortalForwardConfirmation";
    public const string PortalNoReturnConfirmationPopupName = "AdventurePortalForwardNoReturnConfirmation";
    public const string PortalBackwardConfirmationPopupName = "AdventurePortalBackwardConfirmation";
    public const string ChooseRelicPopupName = "AdventureChooseRelic";
    public const string MessagePopupName = "AdventureMessagePopup";
    public const string ConfirmationPopupName = "AdventureConfirmationPopup";
    public const string CampaignDetailsPopupName = "AdventureDetails";
    public const string RelicListPopupName = "AdventureRelicList";
    public const string DialogPopupName = "CharacterDialog";
    public const string QuestsPopupName = "AdventureQuestsPopup";
    public const string CharacterListPopupName = "AdventureCharacterList";
    public const string RewardsPopupName = "AdventureRewardsPopup";
    public const string CampaignCompletionPopupName = "AdventureRewardsCompletion";

    // --- Texts of its books ---

    public const string UnlockRequirementsTitleKey = "Adventure.Popup.Requirements.Title";
    public const string StoryProgressRequirementKey = "Adventure.Popup.Requirements.StoryProgress";
    public const string PreviousCampaignRequirementKey = "Adventure.Popup.Requirements.PreviousCampaign";
    public const string TargetCampaignRequirementKey = "Adventure.Popup.Requirements.TargetCampaign";
    public const string RestartTitleKey = "Adventure.Campaign.Restart.Title";
    public const string RestartMessageKey = "Adventure.Campaign.Restart.Text";
    public const string ConfirmKey = "Generic.Button.Confirm";
    public const string CancelKey = "Generic.Button.Cancel";

    /// <summary>Parts of the names of tiles at which nothing is to be seen: no picture yet, or a puzzle that has gone.</summary>
    static readonly string[] EmptyTileIds =
    [
        "Unknown", "PuzzleTarget_Fire_Open", "PuzzleTarget_Vines_Open", "PuzzleTrigger_Water_Pressed", "PuzzleTrigger_Fire_Pressed",
    ];

    /// <summary>
    /// Takes the tile name of a puzzle's current state, not the id of its node. It looks for the
    /// listed parts anywhere in the name, so "Moor_PuzzleTarget_Fire_Open_2" counts as empty, while
    /// "PuzzleTrigger_Vines_Pressed" matches no part and gets a node.
    /// </summary>
    public static bool IsEmptyPuzzleNode(string puzzleNodeId)
    {
        // A null name is an error, whereas an empty one contains none of the parts and gives
        // false.
        puzzleNodeId.ThrowIfNull(nameof(puzzleNodeId));
        // Upper and lower case must agree with the list: "unknown" does not match "Unknown".
        return EmptyTileIds.Any(id => puzzleNodeId.Contains(id, StringComparison.Ordinal));
    }
}
