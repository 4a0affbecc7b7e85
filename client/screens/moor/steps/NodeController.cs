namespace Corvel.UI.Adventure;

/// <summary>Does at a place what there is to do, from where it was left, and clears the place when nothing is.</summary>
public sealed class NodeController
{
    [Inject] AdventureClientStepController _clientStepController = null!;
    [Inject] VisualEffectSystem _visualEffectSystem = null!;
    [Inject] ICampaignController _campaignController = null!;
    [Inject] AdventurePlayerController _playerController = null!;
    [Inject] AdventureGraphVisualizer _graphVisualizer = null!;
    [Inject] BattleStepStatusProvider _battleStepStatusProvider = null!;
    [Inject] PlayerModel _playerModel = null!;

    ICampaignStage Stage => _campaignController.Campaign.CurrentStage;

    public bool HasBattleStepExecutionInProgress => _battleStepStatusProvider.StepExecuted;

    /// <summary>Clears up what is left of other visits.</summary>
    public void Initialize()
    {
        var map = Stage.MapModel;
        // A fight on another land, or in a campaign that has been begun anew since.
        if (_battleStepStatusProvider.Node is { } fought && (!map.TryFindNodeById(fought.Id, out var here) || here != fought))
            _battleStepStatusProvider.Cleanup();
        // The game may have been closed between the end of a deed and the moment when its place was cleared.
        foreach (var node in map.Nodes.Where(node => node.IsNodeCompleted && node.NodeType is not (AdventureNodeType.PuzzleTarget or AdventureNodeType.PuzzleTrigger)
            && map.TileGrid.HasFlags(node.Coordinates, AdventureTileFlags.Interactable)).ToList())
            _campaignController.RemoveTileForCompletedNode(node.Id);
    }

    /// <summary>What is done, and an open gate, is ground like any other.</summary>
    public bool IsObstacle(IAdventureNode node) => node.NodeType switch
    {
        AdventureNodeType.PuzzleTrigger => true,
        AdventureNodeType.PuzzleTarget => Stage.MapModel.TileGrid.HasFlags(node.Coordinates, AdventureTileFlags.Interactable),
        _ => !node.IsNodeCompleted,
    };

    /// <param name="reason">The key of the text that says why not.</param>
    public bool ShouldProgressInteractedNode(IAdventureNode node, out string reason)
    {
        reason = node.NodeType switch
        {
            AdventureNodeType.PuzzleTarget => "Adventure.Gate.Shut",
            AdventureNodeType.PuzzleTrigger when AnyPuzzleTargetManipulatedByPuzzleTriggerIsUnderFog(node.Id) => "Adventure.Lever.Fog",
            AdventureNodeType.PuzzleTrigger when node.NodeSteps.GetCurrentStep() is null => "Adventure.Lever.Used",
            AdventureNodeType.PuzzleTrigger when !Stage.PuzzleModel.IsTriggerInteractable(node.Id) => "Adventure.Lever.Locked",
            _ => "",
        };
        return reason.Length == 0;
    }

    /// <summary>It does not wait for the pin to jump back: the player may walk on from wherever that is.</summary>
    public async Task ProgressNodeAsync(IAdventureNode targetNode, CancellationToken token)
    {
        if (HasBattleStepExecutionInProgress)
        {
            var won = _battleStepStatusProvider.DidPlayerWin(_playerModel.CurrentMission);
            _battleStepStatusProvider.Cleanup();
            if (!won)
            {
                JumpBackAsync().Forget();
                return;
            }
        }
        if (!targetNode.IsNodeCompleted)
        {
            var result = await _clientStepController.TriggerNextStepAsync(targetNode, token);
            if (result == StepExecutionResult.InProgress)
            {
                _battleStepStatusProvider.SetBattleStepExecutedForNode(targetNode);
                return;
            }
            // A passage has led away, or the player has jumped off a lever to see what it does.
            if (token.IsCancellationRequested || targetNode.NodeType == AdventureNodeType.PuzzleTrigger) return;
        }
        var jump = JumpBackAsync();
        if (!targetNode.IsNodeCompleted || token.IsCancellationRequested) return;
        _campaignController.RemoveTileForCompletedNode(targetNode.Id);
        ShowCompletionAsync(targetNode, jump, token).Forget();
    }

    /// <summary>What has gone altogether lies in no fog.</summary>
    bool AnyPuzzleTargetManipulatedByPuzzleTriggerIsUnderFog(string triggerId) =>
        Stage.PuzzleModel.GetReadonlyTargets(triggerId).Any(target => Stage.MapModel.TryFindNodeById(target.Id, out var moved) && Stage.MapModel.HasFogAt(moved.Coordinates));

    Task JumpBackAsync() => _visualEffectSystem.HandlePlayerEndedNodeInteractionAsync(_playerController.CurrentTilePosition);

    async Task ShowCompletionAsync(IAdventureNode node, Task jump, CancellationToken token)
    {
        await jump;
        if (token.IsCancellationRequested) return;
        var place = _graphVisualizer.GetTileWorldCoordinates(node.Coordinates);
        if (node.NodeType == AdventureNodeType.Battle) _visualEffectSystem.HandleBattleNodeCompleted(place);
        else _visualEffectSystem.HandleNodeCompleted(place);
        _graphVisualizer.SetNodeCompletedVisualsAt(node.Coordinates);
    }
}
