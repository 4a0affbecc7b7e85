namespace Orlend.Sdk.Serializers;

/// <summary>Collects the models and references that one read brings to life, in the order in which they were finished.</summary>
public sealed class ResolvableItemContext
{
    List<IModelRef>? _modelRefs;
    HashSet<IModel>? _models;
    List<IContentRef>? _contentRefs;
    List<ISharedModelRef>? _sharedModelRefs;

    public IEnumerable<IModelRef>? ModelRefs => _modelRefs;

    public IEnumerable<IModel>? Models => _models;

    public IEnumerable<IContentRef>? ContentRefs => _contentRefs;

    public IEnumerable<ISharedModelRef>? SharedModelRefs => _sharedModelRefs;

    public void AddModelRef(IModelRef modelRef) => (_modelRefs ??= []).Add(modelRef);

    /// <summary>By identity: two equal items of an inventory are still two models.</summary>
    public void AddModel(IModel model) => (_models ??= new(ReferenceEqualityComparer.Instance)).Add(model);

    public void AddContentRef(IContentRef contentRef) => (_contentRefs ??= []).Add(contentRef);

    public void AddSharedModelRef(ISharedModelRef sharedModelRef) => (_sharedModelRefs ??= []).Add(sharedModelRef);
}
