namespace Orlend.Sdk.ModelFramework;

/// <summary>The player's models as an executing command reaches them.</summary>
public interface IModelManager
{
    /// <summary>The player.</summary>
    IPrimaryModel Primary { get; }

    /// <summary>Makes a model and gives it its ref id at once.</summary>
    T Create<T>() where T : IModel, new();

    /// <summary>Removes the model when the running command ends.</summary>
    void Delete(IModel model);

    /// <summary>Makes a model that is saved apart; the caller keeps the reference in the primary model.</summary>
    DynamicModelRef<T> CreateDynamicModel<T>() where T : class, IModel, new();

    SharedModelRef<T> CreateSharedModelRef<T>(Guid id) where T : SharedModel;

    void SubscribeInbox();

    /// <summary>Takes the next inbox message; it runs when the command that asked for it has finished.</summary>
    void ExecuteInboxCommand();

    IReadOnlyDictionary<long, IModel> GetAllModels();
}
