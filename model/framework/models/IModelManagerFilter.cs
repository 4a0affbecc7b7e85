namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// Steps between the model manager and what it executes, loads or saves. Every step may answer with a replacement; filters
/// run in the order added, each on the result of the one before.
/// </summary>
public interface IModelManagerFilter
{
    /// <summary>The command whose parameters analytics records.</summary>
    IModelCommand FilterAnalyzableCommand(IModelCommand command) => command;

    /// <summary>The command to execute.</summary>
    IModelCommand FilterModelCommand(IModelCommand command, ModelCommandContext context, IPrimaryModel primaryModel) =>
        command;

    IPrimaryModel FilterPrimaryModelLoad(IPrimaryModel model) => model;

    IModel FilterModelLoad(IModel model, long refId) => model;

    IPrimaryModel FilterPrimaryModelSave(IPrimaryModel model) => model;

    /// <summary>The dynamic model to save; none leaves it out.</summary>
    IModel? FilterModelSave(IModel? model, long refId) => model;
}
