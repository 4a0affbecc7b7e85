namespace Corvel.Model;

/// <summary>Reports where the player stands in a portal run.</summary>
public sealed class PortalModelAnalytics(PortalModel portal)
    : Analyzable<PortalModel, PortalModelAnalytics.Snapshot>(portal)
{
    public readonly record struct Snapshot(int Stage, int NodeX, int NodeY);

    PortalMissionNode? CurrentNode => actual.GetCurrentNode()?.GetCurrentNode();

    protected override Snapshot GetCopy(PortalModel actual)
    {
        var node = actual.GetCurrentNode()?.GetCurrentNode();
        return new(actual.CurrentStage, node?.X ?? 0, node?.Y ?? 0);
    }

    protected override void RecordSnapshot()
    {
        recordable.RecordField("RefId", actual.RefId);
        recordable.RecordField("Id", actual.Id);
        recordable.RecordField("Stage", actual.CurrentStage);
        recordable.RecordField("PortalNodeType", CurrentNode?.NodeType ?? PortalNodeType.Unknown);
    }

    protected override void RecordChange()
    {
        var present = GetCopy(actual);
        recordable.RecordChange("Stage", copy.Stage, present.Stage);
        if (CurrentNode is not { } node || (copy.NodeX, copy.NodeY) == (present.NodeX, present.NodeY)) return;
        RecordSnapshot();
        recordable.RecordField("NodeNumber", node.NodeNumber);
        recordable.RecordField("NodeX", node.X);
        recordable.RecordField("NodeY", node.Y);
        for (var i = 0; i < node.Connections.Count; i++)
            recordable.RecordField($"Connection_{i}", node.Connections[i]);
    }

    protected override bool HasObject(PortalModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);
}
