namespace Orlend.Sdk.ModelFramework;

/// <summary>The base of every object in a player's saved model tree.</summary>
public abstract class Model : IModel
{
    public long RefId { get; set; }
}
