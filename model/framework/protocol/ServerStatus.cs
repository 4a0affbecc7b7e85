namespace Orlend.Sdk.Pipeline;

/// <summary>What the game service announces about itself or about the player's session.</summary>
public sealed class ServerStatus
{
    public ServerStatusSeverity Severity { get; set; }

    public ServerStatusKind Type { get; set; }

    public long RelativeTime { get; set; }

    public string Message { get; set; } = "";
}
