namespace Orlend.Sdk.ModelFramework;

/// <summary>
/// A model that several holders can keep at once. It is then saved with each of them, and of those copies the first one
/// read becomes the model to which references lead.
/// </summary>
public interface ISharedItemModel : IModel
{
    /// <summary>Whether a saved model with the same ref id is this one again, and no other that took its id.</summary>
    bool IsCopyOf(IModel other);
}
