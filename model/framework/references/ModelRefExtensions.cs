namespace Orlend.Sdk.ModelFramework;

public static class ModelRefExtensions
{
    public static ModelRef<T> ToRef<T>(this T model) where T : class, IModel => new(model);

    /// <summary>Whether the reference points to a model nested in a shared model.</summary>
    public static bool IsSharedModelRef(this IModelRef modelRef) => modelRef.RefId < 0;
}
