namespace Corvel.Model.Adventure.Commands;

/// <summary>Completes the steps of nodes, and the nodes with their last step.</summary>
public interface ICompleteStepService
{
    void CompleteCurrentStep(string nodeId, ICampaignProgressModel campaignProgress);
}
