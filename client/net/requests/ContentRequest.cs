namespace Orlend.Sdk.Pipeline;

/// <summary>What was asked for: a content document or discoverable records.</summary>
public sealed class ContentRequest
{
    public string Path { get; set; } = "";

    /// <summary>The definition type.</summary>
    public string Type { get; set; } = "";

    /// <summary>Receives what a discovery found; cleared when nobody waits any more.</summary>
    public Action<object?>? Callback { get; set; }

    /// <summary>The game goes on without it.</summary>
    public bool IsOptional { get; init; }
}
