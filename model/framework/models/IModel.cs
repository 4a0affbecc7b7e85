namespace Orlend.Sdk.ModelFramework;

/// <summary>An object of the saved model tree that others can refer to by id.</summary>
public interface IModel
{
    /// <summary>The model's id in the store that holds it; 0 while no store does.</summary>
    long RefId { get; set; }
}
