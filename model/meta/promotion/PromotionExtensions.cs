/*
 * Helps plans and characters meet: turns the copies of one character into participants, checks a
 * finished plan against the characters at hand, and lists the costs that a character's levels give
 * back.
 */
namespace Corvel.Model.Characters.Promotion;

public static class PromotionExtensions
{
    /// <summary>
    /// Lazy, so a character with another id throws only when the sequence is enumerated, not at the
    /// call.
    /// </summary>
    public static IEnumerable<PromotionParticipant> ToValidatedPromotionGroup(this IEnumerable<ICharacterItem> source, string defId) =>
        source.Select(character => character.DefinitionId == defId
            ? PromotionParticipant.CreateFrom(character)
            : throw new ArgumentException(
                $"All characters must have some id. Expected {defId} but got {character.DefinitionId}"));

    /// <summary>Whether everybody in the plan is still there.</summary>
    public static bool CanBeExecutedWithCharacterPool(
        this IEnumerable<IRarityUpStep> promotions, IEnumerable<ICharacterItem> characterItems)
    {
        // Both sides are matched by RefId, since copies of one character share their definition
        // id. An empty plan passes.
        var pool = characterItems.Select(character => character.RefId).ToHashSet();
        return promotions.All(step => pool.Contains(step.ParticipantToPromote.CharacterRefId)
            && step.CharactersToUse.All(character => pool.Contains(character.CharacterRefId)));
    }

    /// <summary>What comes back when the character makes room. On the hero track levels were a gift.</summary>
    public static IEnumerable<ItemAmountDefinition> GetWhatLevelsGiveBack(
        this InventoryItem character, PlayerModel player, ICharacterUpgradeProvider upgradeProvider) =>
        player.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true }
            ? []
            : upgradeProvider.GetCumulativeLevelUpCosts(character.RealLevel, absoluteAmounts: true).Where(cost => cost.ItemAmount != 0);
}
