namespace Corvel.Model.Characters.Promotion;

public sealed class RarityUpDataService(PlayerInventory inventory, ModelCommandContext context) : IRarityUpDataService
{
    readonly ICharacterUpgradeProvider _characterProvider = context.ContentManager.GetCharacterUpgradeProvider();

    public IEnumerable<ICharacterItem> CharactersInInventory => inventory.Characters;

    public AutoPromotionStrategy GetPromotionStrategy(Rarity rarity) =>
        _characterProvider.GetRarityDefinition(rarity).AutoPromotionStrategy;

    public IReadOnlyCollection<RarityCost> GetRarityCosts(Rarity rarity) =>
        _characterProvider.GetRarityDefinition(rarity).RarityCost ?? [];

    public bool IsMaxRarity(PromotionParticipant participant) => IsMaxRarity(participant.DefinitionId, participant.Rarity);

    public bool IsMaxRarity(ICharacterItem characterItem) => IsMaxRarity(characterItem.DefinitionId, characterItem.Rarity);

    public ICharacterItem GetCharacterByRefId(long refId) =>
        inventory.Characters.FirstOrDefault(character => character.RefId == refId)
        ?? throw new InvalidOperationException($"Character not found in inventory {refId}");

    public IEnumerable<ICharacterItem> GetCharactersByDefinitionId(string definitionId) =>
        inventory.FindCharactersByDefinitionId(definitionId);

    bool IsMaxRarity(string definitionId, Rarity rarity) => rarity == _characterProvider.GetMaxRarity(definitionId);
}
