namespace Corvel.Model.Adventure.HiddenAreas;

using Newtonsoft.Json;

/// <inheritdoc cref="IHiddenAreasModel" />
public sealed class HiddenAreasModel : Orlend.Sdk.ModelFramework.Model, IHiddenAreasModel
{
    [JsonProperty("CampaignInfoModel")]
    ModelRef<ICampaignInfoModel>? _campaignInfoModel;

    [JsonProperty("PendingQuestCompletedSequences")]
    List<string> _pendingQuestCompletedSequenceIds = [];

    [JsonProperty("AlteredAreas")]
    OrderedDictionary<string, List<AlteredArea>> _alteredAreas = [];

    IAdventureDefinitionProvider? _definitionProvider;

    /// <summary>Also when the campaign begins anew, for the stages that it has got since.</summary>
    public void Initialize(ICampaignInfoModel campaignInfoModel, IEnumerable<AdventureStageDefinition> stageDefinitions)
    {
        campaignInfoModel.ThrowIfNull(nameof(campaignInfoModel));
        stageDefinitions.ThrowIfNull(nameof(stageDefinitions));
        _campaignInfoModel = campaignInfoModel.ToRef();
        foreach (var stage in stageDefinitions.Where(stage => stage.Areas!.Count > 0 && !_alteredAreas.ContainsKey(stage.Id)))
        {
            var grid = new TileGrid(stage.StageFlagsDefinition!, new HexGridDirectionOffsetProvider());
            _alteredAreas.Add(
                stage.Id,
                [.. stage.Areas!.Select(area => new AlteredArea(area.Id, area.State, [.. area.Indices!.Select(grid.GetTileIndexFromIndex)]))]);
        }
    }

    /// <summary>After it was made, and after each load.</summary>
    public void InitializeNonSerializedDependencies(IAdventureDefinitionProvider definitionProvider)
    {
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        _definitionProvider = definitionProvider;
    }

    /// <summary>Only the first sequence that waits for the quest counts, and only in its own campaign.</summary>
    public void HandleQuestCompleted(string questId)
    {
        if (!_definitionProvider!.DoesQuestCompletedHiddenAreaSequenceExist(questId)) return;
        var sequence = _definitionProvider.GetQuestCompletedHiddenAreaSequenceDefinition(questId);
        var campaignId = _campaignInfoModel.GetRequired().CampaignDefinitionId;
        if (_definitionProvider.DoesCampaignHaveHiddenAreaSequence(sequence.Id, campaignId))
            _pendingQuestCompletedSequenceIds.Add(sequence.Id);
    }

    public IReadOnlyList<string> GetPendingQuestCompletedSequenceIds() => _pendingQuestCompletedSequenceIds;

    public void RemovePendingQuestCompletedSequence(string sequenceId)
    {
        sequenceId.ThrowIfNull(nameof(sequenceId));
        _pendingQuestCompletedSequenceIds.Remove(sequenceId);
    }

    public AlteredArea RevealArea(string areaId)
    {
        areaId.ThrowIfNull(nameof(areaId));
        var areas = _alteredAreas[_campaignInfoModel.GetRequired().CurrentStageId];
        var hidden = areas.Single(area => area.Id == areaId);
        var revealed = hidden with { State = AlteredAreaState.Visible };
        areas.Remove(hidden);
        areas.Add(revealed);
        return revealed;
    }

    public IReadOnlyList<AlteredArea> FindAlteredAreas(string stageId) => _alteredAreas.GetValueOrDefault(stageId, []);

    public AlteredArea GetAlteredArea(string areaId, string stageId)
    {
        areaId.ThrowIfNull(nameof(areaId));
        stageId.ThrowIfNull(nameof(stageId));
        if (!_alteredAreas.TryGetValue(stageId, out var areas))
            throw new InvalidOperationException(
                $"Trying to get altered areas from stage {stageId}, but the stage doesn't have any.");
        return areas.Find(area => area.Id == areaId)
            ?? throw new InvalidOperationException(
                $"Trying to get altered area {areaId} from stage {stageId}, but area couldn't not be found.");
    }
}
