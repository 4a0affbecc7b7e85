namespace Corvel.UI.Story;

/// <summary>
/// The step from a won mission to the next one, as the map shows it: one node is lit for good, the other wakes. At the first
/// mission of a chapter there is nothing to leave, after the last one nothing to reach.
/// </summary>
public sealed class StoryMapProgressAnimationData(Action onAllAnimationsCompleted, string previousAnimatedNodeId, string currentAnimatedNodeId)
{
    const string PreviousMissionAnimationTriggerFormat = "Completed{0}Mission";
    const string CurrentMissionAnimationTriggerFormat = "Current{0}Mission";

    public string PreviousAnimatedNodeId { get; } = previousAnimatedNodeId;

    public string CurrentAnimatedNodeId { get; } = currentAnimatedNodeId;

    public MissionViewModel? PreviousNodeViewModel { get; private set; }

    public MissionViewModel? CurrentNodeViewModel { get; private set; }

    public bool PreviousNodeAnimationCompleted { get; private set; } = previousAnimatedNodeId.Length == 0;

    public bool CurrentNodeAnimationCompleted { get; private set; } = currentAnimatedNodeId.Length == 0;

    public bool AnimationCompleted => PreviousNodeAnimationCompleted && CurrentNodeAnimationCompleted;

    public void SetPreviousNodeViewModel(MissionViewModel node) => (PreviousNodeViewModel = node).IsAnimating = true;

    public void SetCurrentNodeViewModel(MissionViewModel node) => (CurrentNodeViewModel = node).IsAnimating = true;

    public void TriggerAnimation()
    {
        Trigger(PreviousNodeViewModel, PreviousMissionAnimationTriggerFormat);
        Trigger(CurrentNodeViewModel, CurrentMissionAnimationTriggerFormat);
    }

    public void SetAnimationCompleted(MissionViewModel node)
    {
        if (node.MissionId == PreviousAnimatedNodeId) PreviousNodeAnimationCompleted = true;
        else if (node.MissionId == CurrentAnimatedNodeId) CurrentNodeAnimationCompleted = true;
        (node.AnimationTriggerData, node.IsAnimating) = (null, false);
        if (AnimationCompleted) onAllAnimationsCompleted();
    }

    void Trigger(MissionViewModel? node, string format) =>
        node?.AnimationTriggerData = new(string.Format(null, format, node.MissionType), () => SetAnimationCompleted(node));
}
