namespace Corvel.Model.Ged;

/// <summary>Tells how much owned copies of a rarity count.</summary>
public interface IVariableProbabilityProvider
{
    int GetTSEForRarity(Rarity rarity);
}
