namespace Orlend.Sdk.Pipeline;

/// <summary>The verdict of the moderation service on a text.</summary>
public abstract class ModerationResponse
{
    public long RequestId { get; init; }

    public ModerationStatus Status { get; init; }

    public ModerationValueType Type { get; init; }
}

public sealed class NameModerationResponse : ModerationResponse;

public sealed class TextModerationResponse : ModerationResponse
{
    /// <summary>The text as the service would show it.</summary>
    public string ModeratedText { get; init; } = "";
}
