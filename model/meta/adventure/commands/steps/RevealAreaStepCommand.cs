namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Shows an area that a node keeps hidden.</summary>
public sealed class RevealAreaStepCommand : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty] ModelRef<IHiddenAreasModel>? _hiddenAreasModel;
    [JsonProperty] ModelRef<IAdventureMapModel>? _mapModel;
    [JsonProperty] ModelRef<ICampaignProgressModel>? _campaignProgressModel;
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider;
    [JsonProperty] string _targetNodeId = "";

    public RevealAreaStepCommand() { }

    public RevealAreaStepCommand(
        IAdventureModel adventureModel,
        string targetNodeId,
        IHiddenAreasModel hiddenAreasModel,
        IAdventureMapModel mapModel,
        ICampaignProgressModel campaignProgressModel,
        IIocProviderModel iocProvider)
    {
        targetNodeId.ThrowIfNull(nameof(targetNodeId));
        _adventureModel = adventureModel.ToRef();
        _targetNodeId = targetNodeId;
        _hiddenAreasModel = hiddenAreasModel.ToRef();
        _mapModel = mapModel.ToRef();
        _campaignProgressModel = campaignProgressModel.ToRef();
        _iocProvider = iocProvider.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var campaign = _campaignProgressModel.GetRequired();
        var step = campaign.GetNode(_targetNodeId).GetCurrentStep(NodeStepType.RevealHiddenArea);
        var area = _hiddenAreasModel.GetRequired().RevealArea(step.Param1);
        _mapModel.GetRequired().TileGrid.MakeTilesVisibleAt(area.Coordinates);
        _iocProvider.CompleteCurrentStep(_targetNodeId, campaign);
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
