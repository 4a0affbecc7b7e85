namespace Corvel.Model;

/// <summary>Tells the player's generators the time of each command before it runs.</summary>
public sealed class SetupTimeFilter : IModelManagerFilter
{
    public IModelCommand FilterModelCommand(IModelCommand command, ModelCommandContext context, IPrimaryModel primaryModel)
    {
        if (((PlayerModel)primaryModel).ResourceGenerator is { Initialized: true } generators)
        {
            foreach (var generator in generators.GetGenerators())
                generator.UpdateTime(context.Time);
        }
        return command;
    }
}
