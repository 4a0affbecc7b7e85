namespace Orlend.Sdk.ModelFramework;

/// <summary>A reference names a model that its store does not hold.</summary>
public sealed class UnknownRefIdException(IModelRef modelRef, string message) : InvalidOperationException(message)
{
    public IModelRef ModelRef { get; } = modelRef;
}
