namespace Corvel.Tutorial;

/// <summary>Waits until the player enters one of the nodes behind the gate that <c>Param1</c> names, with a semicolon between them.</summary>
public sealed class WaitForPortalMissionInitialization : ExpectedCommandStep
{
    [Inject] PlayerModel _player = null!;
    [Inject] TutorialStage _stage = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        try
        {
            await base.ExecuteAsync(token);
        }
        finally
        {
            World.Find<PortalViewController>()?.FreeBoard();
        }
    }

    /// <summary>The gate may shut meanwhile.</summary>
    protected override bool IsPast => _stage.IsLeft;

    protected override string? FindObstacle() =>
        _player.Portal?.GetCurrentNode() is { } stage && stage.Nodes.Any(node => IsNamed(node) && stage.GetNodeState(node) == MissionStateFlags.Available)
            ? null : $"none of the nodes {Param1} can be entered";

    protected override bool IsExpected(IClientCommand command) => command is InitPortalMissionClientCommand { Node: { } node } && IsNamed(node);

    bool IsNamed(PortalMissionNode node) => Param1.Split(';').Contains(node.Id);
}
