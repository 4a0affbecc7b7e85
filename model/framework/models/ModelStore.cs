namespace Orlend.Sdk.ModelFramework;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Keeps the models of one tree by ref id and hands out new ids: 1, 2, 3 for a player's models, -1, -2, -3 for the models
/// nested in a shared one. The counter is saved with the container, so no id is ever used twice.
/// </summary>
sealed class ModelStore<T> where T : class, IModel
{
    readonly Dictionary<long, T> _models = [];
    readonly INestedModelContainer _container;
    readonly bool _useNegativeRefIds;

    int RefIdDelta => _useNegativeRefIds ? -1 : 1;

    public ModelStore(INestedModelContainer container, bool useNegativeRefIds)
    {
        _container = container;
        _useNegativeRefIds = useNegativeRefIds;
    }

    /// <summary>Stores the model under its own id, or under a new one when it has none yet.</summary>
    public void Add(T model)
    {
        if (model.RefId == 0)
        {
            _container.RunningRefId += RefIdDelta;
            model.RefId = _container.RunningRefId;
        }
        if (!_models.TryAdd(model.RefId, model))
            throw new SdkException(
                $"Trying to register model with duplicate key {model.RefId} (RunningRef is {_container.RunningRefId}). " +
                $"Existing model is {_models[model.RefId].GetType().FullName}, attempted to add {model.GetType().FullName}.");
    }

    public bool Remove(T model) => _models.Remove(model.RefId);

    public bool TryGetValue(long refId, [MaybeNullWhen(false)] out T model) =>
        _models.TryGetValue(refId, out model);

    /// <summary>Attaches the reference to its model; references into the other kind of store are left alone.</summary>
    public void AttachModel(IModelRef modelRef)
    {
        if (System.Math.Sign(modelRef.RefId) != RefIdDelta) return;
        if (!_models.TryGetValue(modelRef.RefId, out var model))
            throw new UnknownRefIdException(modelRef,
                $"Attempting to attach unknown model to {modelRef}. The model must be added with ModelStore.Add.");
        modelRef.Attach(model);
    }

    /// <summary>A live view, not a copy.</summary>
    public IReadOnlyDictionary<long, T> GetAllModels() => _models.AsReadOnly();
}
