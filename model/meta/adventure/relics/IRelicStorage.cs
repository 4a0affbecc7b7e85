namespace Corvel.Model.Adventure;

/// <summary>The relics of one campaign: those found at a place, of which the player takes one, and those taken.</summary>
public interface IRelicStorage
{
    /// <summary>In the order in which they were acquired; the same relic can come twice.</summary>
    IReadOnlyList<Relic> AcquiredRelics { get; }

    bool AreRelicsFoundForBag(string relicBagId);

    /// <summary>Puts three relics into the bag.</summary>
    void FindRelicsForBag(string relicBagId);

    /// <summary>Takes one; the others are gone.</summary>
    void AcquireRelicFromBag(string relicBagId, ChosenRelicIndex index);

    /// <summary>Once after it was made, and once after each load. Relics that the game has dropped since are gone then.</summary>
    void Initialize(IAdventureDefinitionProvider definitionProvider, IRandomModel randomModel);

    void SupportAddRelic(string relicId);

    void SupportRemoveRelic(string relicId);

    IReadOnlyList<Relic> GetRelicsFoundForBag(string relicBagId);
}
