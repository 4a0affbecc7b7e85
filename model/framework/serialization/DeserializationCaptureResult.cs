namespace Orlend.Sdk.ModelFramework;

/// <summary>An object that was read, with every model and reference that came to life inside it.</summary>
public sealed class DeserializationCaptureResult(
    object? result,
    IEnumerable<IModelRef>? modelRefs = null,
    IEnumerable<IModel>? models = null,
    IEnumerable<IContentRef>? contentRefs = null,
    IEnumerable<ISharedModelRef>? sharedModelRefs = null)
{
    public readonly object? Result = result;
    public readonly IEnumerable<IModelRef> CapturedModelRefs = modelRefs ?? [];
    public readonly IEnumerable<IModel> CapturedModels = models ?? [];
    public readonly IEnumerable<IContentRef> CapturedContentRefs = contentRefs ?? [];
    public readonly IEnumerable<ISharedModelRef> CapturedSharedModelRefs = sharedModelRefs ?? [];
}
