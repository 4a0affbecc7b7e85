namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Looks what lies in the bag at a node. It stays there until the player takes one of the three.</summary>
public sealed class FindRelicsCommand : ModelCommand
{
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;
    [JsonProperty] string _currentNodeId = "";

    public FindRelicsCommand() { }

    public FindRelicsCommand(string currentNodeId, ICampaignProgressModel campaignProgressModel)
    {
        currentNodeId.ThrowIfNullOrEmpty(nameof(currentNodeId));
        _currentNodeId = currentNodeId;
        _campaignProgressModel = campaignProgressModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var bagId = campaign.GetNode(_currentNodeId).GetCurrentStep(NodeStepType.AcquireRelic).StepId;
        if (campaign.RelicStorage.AreRelicsFoundForBag(bagId))
            throw new InvalidOperationException($"Relics are already found for bag {bagId}.");
        campaign.RelicStorage.FindRelicsForBag(bagId);
    }
}

/// <summary>Takes one of the relics that were found.</summary>
public sealed class AcquireRelicCommand : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] ChosenRelicIndex _chosenRelicIndex;
    [JsonProperty] string _currentNodeId = "";
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;

    public AcquireRelicCommand() { }

    public AcquireRelicCommand(
        IAdventureModel adventureModel,
        ChosenRelicIndex chosenRelicIndex,
        string currentNodeId,
        ICampaignProgressModel campaignProgressModel)
    {
        currentNodeId.ThrowIfNullOrEmpty(nameof(currentNodeId));
        _adventureModel = adventureModel.ToRef();
        _chosenRelicIndex = chosenRelicIndex;
        _currentNodeId = currentNodeId;
        _campaignProgressModel = campaignProgressModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var bagId = campaign.GetNode(_currentNodeId).GetCurrentStep(NodeStepType.AcquireRelic).StepId;
        if (!campaign.RelicStorage.AreRelicsFoundForBag(bagId))
            throw new InvalidOperationException(
                $"Trying to acquire relic from step {bagId}, but relics have not been found for it yet.");
        campaign.RelicStorage.AcquireRelicFromBag(bagId, _chosenRelicIndex);
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
