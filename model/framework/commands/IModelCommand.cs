namespace Orlend.Sdk.ModelFramework;

/// <summary>A change to the player's models, executed alike on the device and by the game service.</summary>
public interface IModelCommand
{
    void Execute(ModelCommandContext context);
}

/// <summary>Marks a command after which the models need no saving.</summary>
public interface IReadOnlyModelCommand;
