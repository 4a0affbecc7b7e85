namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>The player has seen what a step only shows.</summary>
public sealed class CompleteAdventureClientStepCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("CampaignProgress")] ModelRef<ICampaignProgressModel>? _campaignProgress;
    [JsonProperty("IocProvider")] ModelRef<IIocProviderModel>? _iocProvider;
    [JsonProperty("AdventureNodeId")] string _adventureNodeId = "";

    public CompleteAdventureClientStepCommand() { }

    public CompleteAdventureClientStepCommand(
        IAdventureModel adventureModel,
        ICampaignProgressModel campaignProgress,
        IIocProviderModel iocProvider,
        string adventureNodeId)
    {
        if (string.IsNullOrEmpty(adventureNodeId))
            throw new InvalidOperationException(
                $"Attempted to complete an adventure node step without adventureNodeId {adventureNodeId}");
        _adventureModel = adventureModel.ToRef();
        _campaignProgress = campaignProgress.ToRef();
        _iocProvider = iocProvider.ToRef();
        _adventureNodeId = adventureNodeId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgress?.Ref
            ?? throw new InvalidOperationException(
                "Attempted to complete an adventure node step but provided campaign progress is null");
        if (campaign.CampaignDefinitionId != _adventureModel.GetRequired().CurrentCampaignId)
            throw new InvalidOperationException(
                "Attempted to complete an adventure node step for a campaign that's not the current one");
        if (!campaign.CampaignStarted)
            throw new InvalidOperationException(
                "Attempted to complete an adventure node step for a non started an adventure "
                + $"with campaignDefinitionId {campaign.CampaignDefinitionId}");
        var step = campaign.GetNode(_adventureNodeId).NodeSteps.GetCurrentStep();
        if (step is not { IsClientOnlyStep: true })
            throw new InvalidOperationException(
                $"This step type {step?.NodeStepType ?? NodeStepType.None} cannot be completed with this command");
        _iocProvider.CompleteCurrentStep(_adventureNodeId, campaign);
    }
}
