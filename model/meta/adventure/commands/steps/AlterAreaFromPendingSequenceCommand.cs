namespace Corvel.Model.Adventure.HiddenAreas;

using Newtonsoft.Json;

/// <summary>Shows the area that a finished quest has opened.</summary>
public sealed class AlterAreaFromPendingSequenceCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("SequenceId")] string _sequenceId = "";
    [JsonProperty("HiddenAreasModel")] ModelRef<IHiddenAreasModel>? _hiddenAreasModel;
    [JsonProperty("AdventureMapModel")] ModelRef<IAdventureMapModel>? _mapModel;
    [JsonProperty("CampaignInfoModel")] ModelRef<ICampaignInfoModel>? _campaignInfoModel;

    public AlterAreaFromPendingSequenceCommand() { }

    public AlterAreaFromPendingSequenceCommand(
        IAdventureModel adventureModel,
        string sequenceId,
        IHiddenAreasModel hiddenAreasModel,
        IAdventureMapModel mapModel,
        ICampaignInfoModel campaignInfoModel)
    {
        sequenceId.ThrowIfNull(nameof(sequenceId));
        _adventureModel = adventureModel.ToRef();
        _sequenceId = sequenceId;
        _hiddenAreasModel = hiddenAreasModel.ToRef();
        _mapModel = mapModel.ToRef();
        _campaignInfoModel = campaignInfoModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var areas = _hiddenAreasModel.GetRequired();
        if (!areas.GetPendingQuestCompletedSequenceIds().Contains(_sequenceId))
            throw new InvalidOperationException(
                $"Can't perform action of sequence. Has no pending quest-completed sequence with id {_sequenceId}.");
        var definitions = context.GetAdventureData();
        var areaId = definitions.GetHiddenAreaSequenceDefinition(_sequenceId).AreaId!;
        var stageId = _campaignInfoModel.GetRequired().CurrentStageId;
        if (!definitions.DoesStageHaveAreaDefinition(stageId, areaId))
            throw new InvalidOperationException(
                "Can't perform action of quest-completed sequence. "
                + $"Sequence with id {_sequenceId} is not targeted for the current stage ({stageId}).");

        _mapModel.GetRequired().TileGrid.MakeTilesVisibleAt(areas.RevealArea(areaId).Coordinates);
        areas.RemovePendingQuestCompletedSequence(_sequenceId);
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }
}
