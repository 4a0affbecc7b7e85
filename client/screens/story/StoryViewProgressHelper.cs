namespace Corvel.UI.Story;

/// <summary>Lights the road as far as the player has come, and lets the light walk when there is a new mission to see.</summary>
public static class StoryViewProgressHelper
{
    /// <returns>None when the player has seen the current mission.</returns>
    public static StoryMapProgressAnimationData? UpdateMapProgress(SceneObject chapterMapInstance, StoryProgressModel progressModel, Action onAnimationCompleted)
    {
        chapterMapInstance.ThrowIfNull(nameof(chapterMapInstance));
        progressModel.ThrowIfNull(nameof(progressModel));
        onAnimationCompleted.ThrowIfNull(nameof(onAnimationCompleted));
        var progress = progressModel.SelectedDifficultyProgress;
        // A map that nobody sees yet has no places on the screen to lay a road through; it is asked again when the screen is there.
        if (chapterMapInstance.InChildren<MeshProgressBar>() is { } road) Light(road, progress);
        if (progress.HasPlayerSeenCurrentMission) return null;
        return progress.ChapterIsCompleted
            ? new(onAnimationCompleted, progress.CurrentMissionId, "")
            : new(onAnimationCompleted, PreviousMissionId(progress), progress.CurrentMissionId);
    }

    static void Light(MeshProgressBar road, StoryProgress progress)
    {
        if (progress.HasPlayerSeenCurrentMission)
        {
            road.SetProgressTo(progress.CurrentMissionNumber);
            if (progress.ChapterIsCompleted) road.SetPathProgressShader(1);
            return;
        }
        road.GetProgressValues(progress.CurrentMissionNumber, out var previous, out var target, out var allowAnimation);
        if (progress.ChapterIsCompleted) road.AnimateProgress(target, 1);
        else if (allowAnimation) road.AnimateProgress(previous, target);
    }

    static string PreviousMissionId(StoryProgress progress) =>
        progress.CurrentMissionNumber == 1 ? "" : StoryMissionDefinition.FormatMissionId(progress.CurrentChapterNumber, progress.CurrentMissionNumber - 1);
}
