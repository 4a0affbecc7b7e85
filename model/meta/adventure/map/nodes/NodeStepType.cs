namespace Corvel.Model.Adventure;

/// <summary>What happens in a step of a node. The first parameter of the step is named here; most need no more.</summary>
public enum NodeStepType
{
    None = 0,

    /// <summary>An adventure mission.</summary>
    StartBattle = 1,

    /// <summary>A dialog.</summary>
    ShowDialog = 2,
    EndCampaign = 3,

    /// <summary>The stage to move to.</summary>
    SetStage = 4,

    /// <summary>An adventure reward.</summary>
    ClaimReward = 5,
    Heal = 6,
    Revive = 7,

    /// <summary>The id of the step itself names the bag of relics.</summary>
    AcquireRelic = 8,

    /// <summary>The tiers of allies, separated by commas; then the lowest and the highest level offset.</summary>
    Ally = 9,
    PuzzleTrigger = 10,

    /// <summary>An adventure quest.</summary>
    StartQuest = 11,
    CameraZoomIn = 12,

    /// <summary>A scheduled unlock.</summary>
    ScheduledUnlock = 13,

    /// <summary>A hidden area sequence.</summary>
    RevealHiddenArea = 14,

    /// <summary>A scheduled unlock.</summary>
    AreaScheduledUnlock = 15,
}
