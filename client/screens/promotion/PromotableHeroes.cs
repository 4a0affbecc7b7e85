namespace Corvel.UI.Character;

/// <summary>How many heroes can be promoted: every page says the same number.</summary>
public static class PromotableHeroes
{
    /// <summary>Of many doubles those who would be left if all others made room, and one of each whom only the player can promote.</summary>
    public static int Count(PlayerModel player, ICharacterUpgradeProvider characterUpgradeProvider)
    {
        player.GetRequiredSingleton<IAutoPromotionManager>().TryCreatePromotions(out var steps, _ => true);
        var left = steps.Select(step => step.ParticipantToPromote)
            .Where(hero => hero.State != PromotionState.UsedAsPayment)
            .DistinctBy(hero => hero.CharacterRefId)
            .ToLookup(hero => hero.DefinitionId);
        return player.MainInventory.Characters
            .Where(character => character.CanCharacterBePromotedLazy(player.MainInventory, characterUpgradeProvider))
            .Select(character => character.DefinitionId).Distinct()
            .Sum(id => Math.Max(1, left[id].Count()));
    }
}
