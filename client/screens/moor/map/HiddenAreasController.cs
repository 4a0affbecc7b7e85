namespace Corvel.UI.Adventure;

/// <summary>Shows how a part of the land is found that nobody has seen before.</summary>
public sealed class HiddenAreasController(AdventureMapViewControllerComponent map)
{
    ICampaignProgressModel Campaign => map.Campaign;

    /// <summary>Quests can end in another stage than the one where something is to be found; that waits until the player is there.</summary>
    public IReadOnlyList<string> GetPendingSequenceIds() =>
    [
        .. Campaign.HiddenAreasModel.GetPendingQuestCompletedSequenceIds()
            .Where(id => map.Definitions.DoesStageHaveAreaDefinition(Campaign.CurrentStageId, map.Definitions.GetHiddenAreaSequenceDefinition(id).AreaId!)),
    ];

    /// <summary>First somebody says what has been found, then it is found.</summary>
    public async Task ExecutePendingAsync(CancellationToken token)
    {
        foreach (var id in GetPendingSequenceIds())
        {
            var sequence = map.Definitions.GetHiddenAreaSequenceDefinition(id);
            await map.ShowDialogAsync(sequence.StartDialogId!);
            await RevealAreaAsync(sequence.AreaId!, () => map.Do(new AlterAreaFromPendingSequenceCommand(
                map.Adventure, id, Campaign.HiddenAreasModel, Campaign.CurrentStage.MapModel, Campaign)), token);
        }
    }

    /// <param name="alterArea">Changes the model, as soon as the area is in the picture and before it is uncovered.</param>
    public async Task RevealAreaAsync(string areaId, Action alterArea, CancellationToken token)
    {
        using var held = map.Gate.Hold();
        var (eye, before) = (map.Eye, map.Eye.Camera.OrthographicSize);
        var tiles = Campaign.HiddenAreasModel.GetAlteredArea(areaId, Campaign.CurrentStageId).Coordinates;
        await eye.AnimateToBoundsAsync(map.Ground.GetBounds(tiles), token);
        alterArea();
        await map.Reveal.RevealAsync(tiles, token);
        map.Ground.SyncHiddenTiles();
        map.Dressing.SyncWithGround();
        map.Fog.UpdateFog();
        eye.UpdateBounds(map.Ground.VisibleBounds);
        // What waits there is worth the way, so it is seen before the fog comes up.
        map.Nodes.SyncNodesWithMapModel();
        map.Nodes.ShowAt(tiles);
        await map.Fog.RevealFogAsync(tiles, token);
        map.Nodes.SyncFog();
        await eye.GlideAsync(eye.Clamp(new(map.Avatar.Owner.WorldPosition.X, map.Avatar.Owner.WorldPosition.Y)), before, 1, token);
    }
}
