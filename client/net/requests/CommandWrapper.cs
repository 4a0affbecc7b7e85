namespace Orlend.Sdk.Pipeline;

/// <summary>A numbered frame that is kept until the service acknowledges its number.</summary>
public sealed class CommandWrapper
{
    public long Sequence { get; set; }

    public ushort Type { get; set; }

    public long Time { get; set; }

    /// <summary>The whole frame as it goes to the transport.</summary>
    public byte[] Payload { get; set; } = [];

    /// <summary>Reads what the service answered, behind the two numbers of the acknowledgement.</summary>
    public Action<BroxMessageReader>? ResultCallback { get; set; }
}
