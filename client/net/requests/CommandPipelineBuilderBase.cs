namespace Orlend.Sdk.Pipeline;

/// <summary>A request before it is framed; filters may still change it.</summary>
public abstract class CommandPipelineBuilderBase
{
    public long SequenceNumber { get; set; }

    /// <summary>Unix milliseconds on the service's clock.</summary>
    public long Time { get; set; }

    public CommandWrapper Build()
    {
        var wrapper = new CommandWrapper { Sequence = SequenceNumber, Time = Time };
        Build(wrapper);
        return wrapper;
    }

    protected virtual void Build(CommandWrapper wrapper)
    {
        using var frame = BroxMessageBuilder.Command();
        frame.Write(Kind).Write(SequenceNumber).Write(Time);
        WriteBody(frame);
        wrapper.Payload = frame.BuildCopy();
    }

    protected abstract PlatformCommand Kind { get; }

    protected abstract void WriteBody(BroxMessageBuilder frame);
}
