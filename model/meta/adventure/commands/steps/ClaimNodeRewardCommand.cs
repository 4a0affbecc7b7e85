namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Opens what lies at a node, once for each campaign however often it begins anew.</summary>
public sealed class ClaimNodeRewardCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("Inventory")] ModelRef<PlayerInventory>? _inventory;
    [JsonProperty("IocProvider")] ModelRef<IIocProviderModel>? _iocProvider;
    [JsonProperty("AdventureNodeId")] string _adventureNodeId = "";

    public ClaimNodeRewardCommand() { }

    public ClaimNodeRewardCommand(
        PlayerInventory inventory, IAdventureModel adventureModel, IIocProviderModel iocProvider, string adventureNodeId)
    {
        adventureNodeId.ThrowIfNullOrEmpty(nameof(adventureNodeId));
        _inventory = inventory.ToRef();
        _adventureModel = adventureModel.ToRef();
        _iocProvider = iocProvider.ToRef();
        _adventureNodeId = adventureNodeId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        var campaign = adventure.GetCurrentCampaignProgressModel();
        var step = campaign.GetNode(_adventureNodeId).GetCurrentStep(
            NodeStepType.ClaimReward, actual => $"Attempting to claim reward from {actual}");
        if (campaign.RewardsModel.IsRewardClaimedFromStep(campaign.CurrentStageId, _adventureNodeId, step.StepId))
            throw new InvalidOperationException($"Attempting to claim already claimed rewards from {_adventureNodeId}");
        if (string.IsNullOrEmpty(step.Param1))
            throw new InvalidOperationException("Reward definition id parameter is not set in Param1.");

        _inventory.Grant(context.GetAdventureData().GetRewardDefinition(step.Param1).Rewards!, context);
        campaign.RewardsModel.SetRewardsClaimedFromStep(campaign.CurrentStageId, _adventureNodeId, step.StepId);
        _iocProvider.CompleteCurrentStep(_adventureNodeId, campaign);
        adventure.SaveCurrentCampaignDetails();
    }
}
