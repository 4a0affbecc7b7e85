namespace Orlend.Sdk.Pipeline;

/// <summary>A model command on its way to the service.</summary>
public sealed class CommandBuilder : CommandPipelineBuilderBase
{
    public byte[] CommandPayload { get; set; } = [];

    protected override PlatformCommand Kind => PlatformCommand.ModelCommand;

    protected override void Build(CommandWrapper wrapper)
    {
        base.Build(wrapper);
        wrapper.Type = (ushort)PlatformCommand.ModelCommand;
    }

    protected override void WriteBody(BroxMessageBuilder frame) => frame.Write(CommandPayload);
}
