namespace Corvel.Tests;

/// <summary>Makes models with ref ids of their own, as a command would get them.</summary>
public sealed class FakeModels : IModelManager
{
    readonly Dictionary<long, IModel> models = [];

    public IPrimaryModel Primary => throw new NotSupportedException();

    public T Create<T>() where T : IModel, new()
    {
        var model = new T { RefId = models.Count + 1 };
        models.Add(model.RefId, model);
        return model;
    }

    public void Delete(IModel model) => models.Remove(model.RefId);

    public IReadOnlyDictionary<long, IModel> GetAllModels() => models;

    public DynamicModelRef<T> CreateDynamicModel<T>() where T : class, IModel, new() => throw new NotSupportedException();

    public SharedModelRef<T> CreateSharedModelRef<T>(Guid id) where T : SharedModel => throw new NotSupportedException();

    public void SubscribeInbox() => throw new NotSupportedException();

    public void ExecuteInboxCommand() => throw new NotSupportedException();
}
