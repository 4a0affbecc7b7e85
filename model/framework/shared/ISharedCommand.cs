namespace Orlend.Sdk.ModelFramework;

/// <summary>A change to a shared model; every holder of the model executes it on its own copy.</summary>
public interface ISharedCommand
{
    void Execute(SharedCommandContext context);
}
