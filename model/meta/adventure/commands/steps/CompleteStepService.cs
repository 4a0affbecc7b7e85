namespace Corvel.Model.Adventure.Commands;

/// <inheritdoc />
public sealed class CompleteStepService : ICompleteStepService
{
    public void CompleteCurrentStep(string nodeId, ICampaignProgressModel campaignProgress)
    {
        var node = campaignProgress.GetNode(nodeId);
        node.CompleteCurrentStep();
        campaignProgress.TryRemoveCompletedNode(node);
        if (!node.IsNodeCompleted) return;
        campaignProgress.QuestList.EnterGameEventEntries([node.CreateEventEntry(GameEvent.AdventureCompleteNode)]);
        node.CompletedEventSent = true;
    }
}
