namespace Corvel.ChapterMap;

using System.Globalization;
using System.Numerics;

/// <summary>Finds the nodes of a chapter's map. The first mission is the first node.</summary>
public interface INodesReader
{
    List<CurveNode> GetNodesWithSegments();
    List<CurveNode> GetHiddenNodesWithSegments();
    List<CurveNode> GetAllNodesWithSegments();
    List<Vector2> GetNodes();
    List<Vector2> GetHiddenNodes();

    /// <summary>As of the last reading.</summary>
    int GetPathSegmentsCount();
}

/// <summary>
/// Takes every active child of its object for a node. Its name says which road it is on, then anything, then an H when it only
/// bends the road and is no mission: "0_3", "0_3_H". The last child is the first node, so that near nodes cover far ones.
/// </summary>
public sealed class TransformNodesReader : Component, INodesReader
{
    readonly List<(CurveNode Node, bool Hidden)> _nodes = [];

    public List<CurveNode> GetNodesWithSegments() => Read(node => !node.Hidden);

    public List<CurveNode> GetHiddenNodesWithSegments() => Read(node => node.Hidden);

    public List<CurveNode> GetAllNodesWithSegments() => Read(_ => true);

    public List<Vector2> GetNodes() => GetNodesWithSegments().ConvertAll(node => node.Position);

    public List<Vector2> GetHiddenNodes() => GetHiddenNodesWithSegments().ConvertAll(node => node.Position);

    public int GetPathSegmentsCount() => _nodes.Select(node => node.Node.PathSegmentId).DefaultIfEmpty().Max() + 1;

    List<CurveNode> Read(Predicate<(CurveNode Node, bool Hidden)> isWanted)
    {
        _nodes.Clear();
        for (var i = Owner.Children.Count - 1; i >= 0; i--)
        {
            var child = Owner.Children[i];
            if (!child.ActiveSelf) continue;
            var name = child.Name.Split('_');
            var place = child.LocalPosition;
            _nodes.Add((new(new(place.X, place.Y), int.Parse(name[0], CultureInfo.InvariantCulture)), name.Length > 2 && name[2].Trim() == "H"));
        }
        return _nodes.FindAll(isWanted).ConvertAll(node => node.Node);
    }
}
