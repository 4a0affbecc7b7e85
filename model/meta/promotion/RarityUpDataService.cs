namespace Corvel.Model.Characters.Promotion;

using Corvel.Model.Ged;
using Orlend.Sdk.ModelFramework;

public sealed class RarityUpDataService(PlayerInventory inventory, ModelCommandContext context) : IRarityUpDataService
{
    readonly ICharacterUpgradeProvider characterProvider = context.ContentManager.GetCharacterUpgradeProvider();

    public IEnumerable<ICharacterItem> CharactersInInventory => inventory.Characters;

    public AutoPromotionStrategy GetPromotionStrategy(Rarity rarity) =>
        characterProvider.GetRarityDefinition(rarity).AutoPromotionStrategy;

    public IReadOnlyCollection<RarityCost> GetRarityCosts(Rarity rarity) =>
        characterProvider.GetRarityDefinition(rarity).RarityCost ?? [];

    public bool IsMaxRarity(PromotionParticipant participant) => IsMaxRarity(participant.DefinitionId, participant.Rarity);

    public bool IsMaxRarity(ICharacterItem characterItem) => IsMaxRarity(characterItem.DefinitionId, characterItem.Rarity);

    public ICharacterItem GetCharacterByRefId(long refId) =>
        inventory.Characters.FirstOrDefault(character => character.RefId == refId)
        ?? throw new InvalidOperationException($"Character not found in inventory {refId}");

    public IEnumerable<ICharacterItem> GetCharactersByDefinitionId(string definitionId) =>
        inventory.FindCharactersByDefinitionId(definitionId);

    bool IsMaxRarity(string definitionId, Rarity rarity) => rarity == characterProvider.GetMaxRarity(definitionId);
}
