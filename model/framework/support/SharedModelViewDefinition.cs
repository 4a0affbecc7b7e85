/*
 * Pairs a shared model type with the method that builds its views; the untyped base lets
 * definitions for different models be handled alike.
 */
namespace Orlend.Sdk.ModelFramework;

/// <summary>The tables that show the game service's tools what a shared model holds.</summary>
public abstract class SharedModelViewDefinition
{
    public abstract Type SharedModelType { get; }

    public abstract void Build(SharedModel model, ISharedModelViewBuilder builder);
}

public sealed class SharedModelViewDefinition<T>(Action<T, ISharedModelViewBuilder> buildViewMethod)
    : SharedModelViewDefinition
    where T : SharedModel
{
    public Action<T, ISharedModelViewBuilder> BuildSharedModelView { get; set; } = buildViewMethod;

    public override Type SharedModelType => typeof(T);

    /// <summary>
    /// The cast throws InvalidCastException unless the model is a SharedModelType.
    /// </summary>
    public override void Build(SharedModel model, ISharedModelViewBuilder builder) =>
        BuildSharedModelView((T)model, builder);
}
