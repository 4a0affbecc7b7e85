namespace Orlend.Sdk.ModelFramework;

/// <summary>The root of one player's models.</summary>
public interface IPrimaryModel : IModel, INestedModelContainer
{
    /// <summary>For each shared model, the highest sequence number whose side effects this player's copy has fired.</summary>
    Dictionary<Guid, long> HighestExecutedSharedCommand { get; set; }
}
