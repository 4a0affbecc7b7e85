namespace Corvel.UI;

using System.Numerics;

/// <summary>On a figure's template: the measure that it takes at one place, instead of the place's own.</summary>
public sealed class UIProjectionLayoutOverride : Component
{
    public ProjectionContext ProjectionContext { get; set; }

    /// <summary>The room that the figure fills; zero: that of the place.</summary>
    public Vector2 SlotSize { get; set; }

    /// <summary>How far that room is moved.</summary>
    public Vector2 SlotOffset { get; set; }

    /// <inheritdoc cref="UIProjector.Offset"/>
    public Vector2 Offset { get; set; }

    /// <inheritdoc cref="UIProjector.Scale"/>
    public Vector2 Scale { get; set; } = Vector2.One;
}

/// <summary>The places where figures stand.</summary>
public enum ProjectionContext
{
    Null = 0,
    CharacterDialogBubble = 1,
    MiddleDialogBubble = 2,
    DiaryDetails = 3,
    ViewHeader = 4,
    Transition_Battle_ChapterDiary = 5,
    Transition_Battle_ChapterDiary_Boss = 6,
    Transition_StoryDifficulty = 7,
    ChapterSelection_Details = 8,
    DiaryCharacterPortrait = 9,
    EnemyPreviewPanel = 10,
    LabFloor = 11,
    TeamSelection = 12,
    CharacterDetails = 13,
    CharacterPromotion = 14,
    ClubBoss = 15,
    MissionDetails = 16,
    MissionResults = 17,
}
