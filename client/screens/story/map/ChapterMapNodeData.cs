namespace Corvel.ChapterMap;

/// <summary>What the look of a node follows from: the numbers of its NodeActiveState and its StoryMissionType.</summary>
public sealed record ChapterMapNodeData(int MissionState, int MissionType)
{
    const int Completed = 1, Animation = 4;

    public bool IsCompleted => MissionState == Completed;

    public bool IsAnimationNode => MissionState == Animation;
}
