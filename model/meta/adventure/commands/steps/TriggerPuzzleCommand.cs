namespace Corvel.Model.Adventure.Commands;

using Newtonsoft.Json;

/// <summary>Pulls a lever. It does not budge while what it moves lies in fog.</summary>
public sealed class TriggerPuzzleCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("NodeId")] string _nodeId = "";
    [JsonProperty("PuzzleModel")] ModelRef<IAdventurePuzzleModel>? _puzzleModel;
    [JsonProperty("MapModel")] ModelRef<IAdventureMapModel>? _mapModel;
    [JsonProperty("EventRuleListenerModel")] ModelRef<IEventRuleListenerModel>? _eventRuleListener;
    [JsonProperty] ModelRef<ICampaignInfoModel>? _campaignInfoModel;

    public TriggerPuzzleCommand() { }

    public TriggerPuzzleCommand(
        IAdventureModel adventureModel,
        string nodeId,
        IAdventurePuzzleModel puzzleModel,
        IAdventureMapModel mapModel,
        IEventRuleListenerModel eventRuleListener,
        ICampaignInfoModel campaignInfoModel)
    {
        nodeId.ThrowIfNull(nameof(nodeId));
        _adventureModel = adventureModel.ToRef();
        _nodeId = nodeId;
        _puzzleModel = puzzleModel.ToRef();
        _mapModel = mapModel.ToRef();
        _eventRuleListener = eventRuleListener.ToRef();
        _campaignInfoModel = campaignInfoModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var puzzle = _puzzleModel.GetRequired();
        var map = _mapModel.GetRequired();
        var node = map.GetNode(_nodeId);
        if (node.NodeType != AdventureNodeType.PuzzleTrigger)
            throw new InvalidOperationException(
                $"Can't trigger puzzle. Expected node of type {AdventureNodeType.PuzzleTrigger}, but got node of type {node.NodeType}.");
        node.GetCurrentStep(
            NodeStepType.PuzzleTrigger,
            actual => $"Can't trigger puzzle. Expected step of type {NodeStepType.PuzzleTrigger}, but got step of type {actual}.");
        var targets = puzzle.GetReadonlyTargets(_nodeId);
        if (targets.Any(target => map.TryFindNodeById(target.Id, out var targetNode) && map.HasFogAt(targetNode.Coordinates)))
            throw new InvalidOperationException("Manipulating puzzle-target is not allowed. The node is under fog.");

        var trigger = puzzle.GetReadOnlyTrigger(_nodeId);
        var triggerState = trigger.State;
        var targetStates = targets.ToDictionary(target => target.Id, target => target.State);
        puzzle.TriggerPuzzle(_nodeId);

        var definitions = context.GetAdventureData();
        var stageId = _campaignInfoModel.GetRequired().CurrentStageId;
        if (trigger.State != triggerState)
        {
            map.RemoveNodeOfPuzzleTrigger(trigger);
            map.AddNodeForPuzzleTrigger(trigger, stageId, definitions);
        }
        foreach (var target in targets.Where(target => target.State != targetStates[target.Id]))
        {
            map.RemoveNodeOfPuzzleTarget(target);
            map.AddNodeForPuzzleTarget(target, stageId, definitions);
        }

        ReportOpenTargets(targets.Where(
            target => definitions.GetPuzzleTargetDefinition(stageId, target.Id).States![target.State].IsUnlocked));
        _adventureModel.GetRequired().SaveCurrentCampaignDetails();
    }

    /// <summary>Also those that were open before.</summary>
    void ReportOpenTargets(IEnumerable<IReadonlyPuzzleTarget> open)
    {
        var tags = new OrderedSet<string>([_nodeId, .. open.Select(target => target.Id)]);
        if (tags.Count > 1)
            _eventRuleListener.GetRequired().EnterGameEventEntries([new GameEventEntry(GameEvent.AdventureTriggerPuzzleTarget, tags, 1)]);
    }
}
