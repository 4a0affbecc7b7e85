namespace Corvel.UI.Story;

/// <summary>How a mission's node looks.</summary>
public enum NodeActiveState
{
    None = 0,
    Completed = 1,
    Uncompleted = 2,
    Current = 3,
    Animation = 4,
}

/// <summary>One mission on the map of its chapter.</summary>
public sealed class MissionViewModel(StoryMissionDefinition missionDefinition, bool isNormalModeMission) : IViewModel
{
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] StoryProgressModel _storyProgressModel = null!;

    public StoryMissionDefinition MissionDefinition { get; } = missionDefinition;

    public bool IsNormalModeMission { get; } = isNormalModeMission;

    public string MissionId => MissionDefinition.Id;

    public int ChapterNumber => MissionDefinition.ChapterNumber;

    public int MissionNumber => MissionDefinition.MissionNumber;

    public string NodeSpriteName => MissionDefinition.NodeSpriteName;

    public StoryMissionType MissionType { get; } = Enum.Parse<StoryMissionType>(missionDefinition.MissionType);

    public string ProgressDisplay => $"{ChapterNumber}-{MissionNumber}";

    /// <summary>A warning before the last mission of a chapter.</summary>
    public string? FinalMissionText =>
        MissionType == StoryMissionType.Final ? _localizationProvider.Get(MissionDefinition.FinalMissionLocalizationId) : null;

    /// <summary>What the node says as long as there is nothing to play.</summary>
    public Explanation Explanation => new(
        _localizationProvider.Get($"StoryMission.Title.Mission{MissionNumber}"),
        MissionState == NodeActiveState.Completed ? _localizationProvider.Get("StoryMission.Won") : string.Join('\n', new[] { FinalMissionText, HowToOpen }.OfType<string>()));

    string HowToOpen => _localizationProvider.Get("StoryMission.OpensAfter", ChapterNumber, MissionNumber - 1);

    /// <summary>What the node is to play now.</summary>
    public AnimationTriggerBindingData? AnimationTriggerData { get; set; }

    /// <summary>The team is on its way, and this node has a part in it.</summary>
    public bool IsAnimating { get; set; }

    /// <summary>Before the team sets out, the node that it leaves is still the current one.</summary>
    public NodeActiveState MissionState
    {
        get
        {
            if (IsAnimating && AnimationTriggerData is not null) return NodeActiveState.Animation;
            var progress = _storyProgressModel.SelectedDifficultyProgress;
            if (progress.ChapterIsCompleted && !IsAnimating) return NodeActiveState.Completed;
            // The last mission of a finished chapter has nobody to hand over to: it is the current one until its lamp is lit.
            var current = progress.CurrentMissionNumber - (IsAnimating && !progress.ChapterIsCompleted ? 1 : 0);
            return MissionNumber.CompareTo(current) switch
            {
                < 0 => NodeActiveState.Completed,
                0 => NodeActiveState.Current,
                > 0 => NodeActiveState.Uncompleted,
            };
        }
    }

    public ChapterMapNodeData GetChapterMapNodeData => new((int)MissionState, (int)MissionType);
}
