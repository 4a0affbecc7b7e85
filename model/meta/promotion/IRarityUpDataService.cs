namespace Corvel.Model.Characters.Promotion;

/// <summary>What plans and promotions need to know about the player's characters and their rarities.</summary>
public interface IRarityUpDataService
{
    IEnumerable<ICharacterItem> CharactersInInventory { get; }

    AutoPromotionStrategy GetPromotionStrategy(Rarity rarity);

    IReadOnlyCollection<RarityCost> GetRarityCosts(Rarity rarity);

    bool IsMaxRarity(PromotionParticipant participant);

    bool IsMaxRarity(ICharacterItem characterItem);

    ICharacterItem GetCharacterByRefId(long refId);

    IEnumerable<ICharacterItem> GetCharactersByDefinitionId(string definitionId);
}
