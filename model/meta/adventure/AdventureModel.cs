namespace Corvel.Model.Adventure;

using Orlend.Sdk.ModelFramework;

/// <summary>The player's adventure campaigns.</summary>
public sealed class AdventureModel : IAdventureModel
{
    public long RefId { get; set; }
}
