namespace Orlend.Sdk.MissionManagement;

/// <summary>A node or an edge. Its id tells it apart within one graph.</summary>
public interface IMissionGraphItem
{
    string Id { get; set; }
}
