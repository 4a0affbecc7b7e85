namespace Corvel.UI.Adventure;

using System.Numerics;

/// <summary>Clocks over everything that opens by itself.</summary>
public sealed class AdventureMapWorldSpaceHud : Component
{
    static readonly Vector3 AboveNode = new(0, 1.1f, 0);

    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICampaignController _campaignController = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] AdventureGraphVisualizer _graphVisualizer = null!;
    [Inject] FogController _fogController = null!;

    /// <summary>Copied for each.</summary>
    [Setting] SceneObject _timer = null!;

    readonly List<SceneObject> _instantiatedHuds = [];

    /// <summary>None hangs over fog.</summary>
    public void SyncHudWithMapModel()
    {
        Clear();
        var map = _campaignController.Campaign.CurrentStage.MapModel;
        foreach (var node in map.Nodes.Where(node => !map.TileGrid.IsTileHidden(node.Coordinates) && !_fogController.HasFogAt(node.Coordinates)))
        {
            if (node.NodeSteps.FirstOrDefault(static step => !step.StepCompleted && step.NodeStepType is NodeStepType.ScheduledUnlock or NodeStepType.AreaScheduledUnlock) is { } step)
                CreateHud(node, _definitionProvider.GetScheduledUnlockDefinition(step.Param1).UnlockDate);
        }
    }

    public void Clear()
    {
        foreach (var timer in _instantiatedHuds) timer.Destroy();
        _instantiatedHuds.Clear();
    }

    void CreateHud(IAdventureNode node, long unlockDate)
    {
        var timer = _timer.Copy(_timer.Parent);
        _instantiatedHuds.Add(timer);
        timer.WorldPosition = _graphVisualizer.GetTileWorldCoordinates(node.Coordinates) + AboveNode;
        timer.SetActive(true);
        var context = timer.Get<DataContext>()!;
        _iocContainer.Inject(context);
        context.Initialize(new NodeTimerViewModel(unlockDate));
    }
}

/// <summary>A fence that opens by itself.</summary>
public sealed class NodeTimerViewModel(long referenceTime) : IViewModel
{
    /// <summary>In Unix milliseconds.</summary>
    public long ReferenceTime => referenceTime;
}
