namespace Corvel.Model.Story;

/// <summary>Walks through the missions of the story as if it had no chapters.</summary>
public static class StepMissionHelper
{
    /// <summary>The mission that many steps after the given one, or before it when the number is negative.</summary>
    public static StoryMissionDefinition GetSteppedStoryMissionDefinition(
        IStoryProvider provider, int step, int currentChapter, int currentMission)
    {
        for (; step > 0; step--)
        {
            if (currentMission < provider.GetChapterMissionCount(currentChapter))
                currentMission++;
            else
                (currentChapter, currentMission) = (currentChapter + 1, 1);
        }
        for (; step < 0; step++)
        {
            if (currentMission > 1)
                currentMission--;
            else
                currentMission = provider.GetChapterMissionCount(--currentChapter);
        }
        return provider.GetChapterMissionDefinition(currentChapter, currentMission);
    }
}
