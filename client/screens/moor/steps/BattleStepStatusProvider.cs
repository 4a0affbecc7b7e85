namespace Corvel.UI.Adventure;

/// <summary>Remembers at which node the player went into a fight, until they are back on the map.</summary>
public sealed class BattleStepStatusProvider
{
    public IAdventureNode? Node { get; private set; }

    public bool StepExecuted => Node is not null;

    public void SetBattleStepExecutedForNode(IAdventureNode targetNode)
    {
        if (targetNode.NodeSteps.GetCurrentStep()?.NodeStepType is var step and not NodeStepType.StartBattle)
            throw new InvalidOperationException($"This class is responsible for Battle steps. The provided step was {step}");
        Node = targetNode;
    }

    /// <summary>A fight that the player backed out of has no result, and was not won.</summary>
    public bool DidPlayerWin(CurrentMissionModel mission) =>
        StepExecuted && mission is { GameplayMode: GameplayMode.Adventure, ResultState: EndCondition.Victory };

    public void Cleanup() => Node = null;
}
