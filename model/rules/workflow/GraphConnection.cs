/*
 * Joins two nodes by an edge through their ids. MissionGraph.Initialize looks the ids up and sets
 * the three object references, which are left out of the JSON and stay null until then.
 */
namespace Orlend.Sdk.MissionManagement;

using Newtonsoft.Json;

/// <summary>An edge that leads from one node to another. Only the ids are saved.</summary>
public sealed class GraphConnection<TNode, TEdge> : IEquatable<GraphConnection<TNode, TEdge>>
{
    public string FromNodeId { get; set; } = null!;

    public string ToNodeId { get; set; } = null!;

    public string EdgeId { get; set; } = null!;

    [JsonIgnore]
    public GraphItemState<TNode> FromNode { get; internal set; } = null!;

    [JsonIgnore]
    public GraphItemState<TNode> ToNode { get; internal set; } = null!;

    [JsonIgnore]
    public GraphItemState<TEdge> Edge { get; internal set; } = null!;

    /// <summary>
    /// Ids alone decide, so a connection not yet resolved can equal a resolved one.
    /// </summary>
    public bool Equals(GraphConnection<TNode, TEdge>? other) =>
        other is not null && FromNodeId == other.FromNodeId && ToNodeId == other.ToNodeId && EdgeId == other.EdgeId;

    public override bool Equals(object? obj) => Equals(obj as GraphConnection<TNode, TEdge>);

    public override int GetHashCode() => HashCode.Combine(FromNodeId, ToNodeId, EdgeId);
}
