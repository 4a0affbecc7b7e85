namespace Orlend.Sdk.ModelFramework;

/// <summary>May replace a shared command before it runs on the game service.</summary>
public interface ISharedModelManagerFilter
{
    ISharedCommand FilterSharedCommand(ISharedCommand command, SharedCommandContext context);
}
