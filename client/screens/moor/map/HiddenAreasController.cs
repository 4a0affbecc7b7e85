namespace Corvel.UI.Adventure;

/// <summary>Knows which parts of the land are to be found now, and lets nothing else happen meanwhile.</summary>
public sealed class HiddenAreasController
{
    [Inject] ICampaignController _campaignController = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IAdventureModel _adventureModel = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] MapInputGate _gate = null!;
    [Inject] HiddenAreaSequenceController _sequenceController = null!;

    ICampaignProgressModel Campaign => _campaignController.Campaign;

    public bool HasPendingQuestsCompletedSequences => GetPendingQuestCompletedSequenceIds().Count > 0;

    public async Task ExecutePendingQuestCompletedHiddenAreaSequencesAsync(CancellationToken token)
    {
        using var held = _gate.Hold();
        foreach (var id in GetPendingQuestCompletedSequenceIds())
        {
            await _sequenceController.ExecuteAsync(id, () => _commandPipeline.ExecuteCommand(new AlterAreaFromPendingSequenceCommand(
                _adventureModel, id, Campaign.HiddenAreasModel, Campaign.CurrentStage.MapModel, Campaign)), token);
        }
    }

    /// <param name="alterArea">Changes the model, as soon as the area is in the picture and before it is uncovered.</param>
    public async Task RevealAreaAsync(string areaId, Action alterArea, CancellationToken token)
    {
        using var held = _gate.Hold();
        await _sequenceController.RevealAreaAsync(areaId, alterArea, token);
    }

    /// <summary>Quests can end in another stage than the one where something is to be found; that waits until the player is there.</summary>
    List<string> GetPendingQuestCompletedSequenceIds() => Campaign.HiddenAreasModel.GetPendingQuestCompletedSequenceIds()
        .Where(id => _definitionProvider.DoesStageHaveAreaDefinition(Campaign.CurrentStageId, _definitionProvider.GetHiddenAreaSequenceDefinition(id).AreaId!)).ToList();
}
