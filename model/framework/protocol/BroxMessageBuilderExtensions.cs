namespace Brox.Sdk.Communication;

public static class BroxMessageBuilderExtensions
{
    public static BroxMessageBuilder Write(this BroxMessageBuilder builder, PlatformCommand command) => builder.Write((byte)command);
}
