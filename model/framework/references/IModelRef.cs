namespace Orlend.Sdk.ModelFramework;

/// <summary>Points to a model by its ref id and, once attached, to the live object.</summary>
public interface IModelRef
{
    long RefId { get; set; }

    /// <summary>Whether the target is saved and loaded apart from the player's primary model.</summary>
    bool IsDynamic { get; }

    void Attach(IModel model);

    IModel? GetObject();
}

public interface IModelRef<out T> : IModelRef
    where T : class, IModel
{
    T? Ref { get; }
}
