namespace Orlend.Sdk.ModelFramework;

/// <summary>Points to a model that several players share.</summary>
public interface ISharedModelRef
{
    Guid Id { get; }

    SharedModel? GetObject();

    void Attach(SharedModel model);

    void Detach();
}

public interface ISharedModelRef<out T> : ISharedModelRef
    where T : SharedModel
{
    T? Ref { get; }
}
