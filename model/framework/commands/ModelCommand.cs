namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// The base of every command. Its members are the saved arguments: references and plain values, never models.
/// </summary>
public abstract class ModelCommand : IModelCommand
{
    public virtual void Execute(ModelCommandContext context)
    {
    }

    [Obsolete("Commands no longer run asynchronously. Override Execute.")]
    public virtual Task ExecuteAsync(ModelCommandContext context)
    {
        Execute(context);
        return Task.CompletedTask;
    }
}
