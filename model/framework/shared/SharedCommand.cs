namespace Orlend.Sdk.ModelFramework;

/// <summary>The base of the game's shared commands.</summary>
public abstract class SharedCommand : ISharedCommand
{
    public abstract void Execute(SharedCommandContext context);

    public virtual Task ExecuteAsync(SharedCommandContext context)
    {
        Execute(context);
        return Task.CompletedTask;
    }
}
