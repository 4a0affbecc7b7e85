namespace Corvel.Model;

/// <summary>The way from one stage or node of a portal run to the next.</summary>
public sealed class PortalEdge : IMissionGraphItem
{
    public PortalEdge()
    {
    }

    public PortalEdge(string fromId, string toId)
    {
        Id = $"{fromId} - {toId}";
        FromId = fromId;
        ToId = toId;
    }

    public string Id { get; set; } = null!;

    public string FromId { get; set; } = null!;

    public string ToId { get; set; } = null!;
}
