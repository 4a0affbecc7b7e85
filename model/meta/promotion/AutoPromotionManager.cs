/*
 * Works out promotion steps on participants, without carrying them out. TryCreatePromotions takes
 * one character's copies at a time and repeats rounds until one plans nothing; a round goes
 * through the rarities from the highest down. The participants carry the state from round to
 * round: a free target becomes pending, its payers become used, and at the end of its rarity's
 * pass the target rises and is free again or maxed. Steps build on earlier ones, so the queue must
 * be carried out in order.
 */
namespace Corvel.Model.Characters.Promotion;

using System.Diagnostics.CodeAnalysis;

/// <summary>
/// Plans promotions that use up only copies of the same character, best copies first. A rarity's strategy says when it is
/// worth it: mostly, to bring one copy far rather than many a little.
/// </summary>
public sealed class AutoPromotionManager(IRarityUpDataService data) : IAutoPromotionManager
{
    public bool TryCreatePromotions(out Queue<IRarityUpStep> promotions, Func<ICharacterItem, bool> characterFilter)
    {
        promotions = [];
        foreach (var group in CreatePromotionGroupsFromInventory(characterFilter))
        {
            // A round changes the participants in the group, so the next one starts from their new
            // rarities and states. The loop ends because each step needs at least one cost and so
            // uses up at least one copy.
            while (TryAddPromotionsForGroup(group, promotions))
            {
            }
        }
        return promotions.Count > 0;
    }

    /// <summary>
    /// Evaluated lazily: enumerating the result again creates new participants, without the changes
    /// of earlier planning.
    /// </summary>
    public IEnumerable<List<PromotionParticipant>> CreatePromotionGroupsFromInventory(Func<ICharacterItem, bool> characterFilter) =>
        data.CharactersInInventory
            .Where(characterFilter)
            .GroupBy(character => character.DefinitionId)
            .Select(group => group.ToValidatedPromotionGroup(group.Key).ToList());

    public bool TryAddPromotionsForGroup(IReadOnlyCollection<PromotionParticipant> source, Queue<IRarityUpStep> promotions)
    {
        // GetRarities returns a snapshot, so a promoted copy may open a new rarity in the table
        // while the loop runs.
        var available = new AvailablePromotionCharactersByRarity(source);
        var hasPlanned = false;
        // Whoever rises in this round reaches a rarity that it has dealt with already, and waits for the next one.
        foreach (var rarity in available.GetRarities())
            hasPlanned |= TryAddPromotionsForRarity(rarity, available, promotions);
        return hasPlanned;
    }

    bool TryAddPromotionsForRarity(Rarity rarity, AvailablePromotionCharactersByRarity available, Queue<IRarityUpStep> promotions)
    {
        var hasPlanned = false;
        try
        {
            // The highest level chooses first. A copy spent on an earlier target is still in this
            // sequence, but its state makes the attempt fail.
            foreach (var target in available.WhereRarityExactly(rarity).OrderByDescending(participant => participant.Level))
            {
                if (!TryAddSinglePromotion(target, available, out var step)) continue;
                promotions.Enqueue(step);
                hasPlanned = true;
            }
        }
        finally
        {
            // Targets rise only after the pass, so none of them can pay for another target within
            // it. The list is copied first because Remove and Add change the collections that
            // WhereState reads.
            foreach (var promoted in available.WhereState(PromotionState.PendingPromotion).ToList())
            {
                available.Remove(promoted);
                promoted.Rarity++;
                // Asked after the increase, so it judges the rarity just reached.
                promoted.State = data.IsMaxRarity(promoted) ? PromotionState.MaxedOnCurrentTier : PromotionState.Free;
                available.Add(promoted);
            }
        }
        return hasPlanned;
    }

    bool TryAddSinglePromotion(PromotionParticipant target, AvailablePromotionCharactersByRarity available, [NotNullWhen(true)] out IRarityUpStep? step)
    {
        step = null;
        // This also keeps rarities with the Ignored strategy away from the check below, which
        // throws on costs that allow other characters.
        if (!ShouldTryToPromote(target, available)) return false;

        var costs = data.GetRarityCosts(target.Rarity);
        costs.ThrowIfNullOrEmpty(nameof(costs));
        foreach (var cost in costs)
            cost.SameCharacter.ThrowIfFalse(nameof(cost), NonSamePromotionErrorMessage(target, cost));

        // Marked before the search, so that the target cannot be found as its own payment when a
        // cost asks for its own rarity.
        target.State = PromotionState.PendingPromotion;
        var payment = new List<PromotionParticipant>();
        foreach (var cost in costs)
        {
            var copy = available.WhereRarityExactly(cost.Cost).Find(participant =>
                participant.State is PromotionState.Free or PromotionState.MaxedOnCurrentTier
                && cost.CanUpgradePromotionCharacterAUsingB(target, participant));
            // All or nothing: if two of three costs are met and the third is not, both copies are
            // released and the target stays unpromoted.
            if (copy is null)
            {
                target.State = PromotionState.Free;
                payment.ForEach(used => used.State = PromotionState.Free);
                return false;
            }
            // Marked at once, so two costs of the same rarity take two different copies.
            copy.State = PromotionState.UsedAsPayment;
            payment.Add(copy);
        }
        step = new RarityUpStep(target, payment);
        return true;
    }

    bool ShouldTryToPromote(PromotionParticipant target, AvailablePromotionCharactersByRarity available)
    {
        if (target.State != PromotionState.Free) return false;
        if (data.IsMaxRarity(target))
        {
            target.State = PromotionState.MaxedOnCurrentTier;
            return false;
        }
        // Pending copies count with the rarity they are about to reach. Under IfNoMatchingPlusOne,
        // once one of two equal copies is planned, it counts as one higher and blocks the second.
        // Copies used as payment no longer count.
        var strategy = data.GetPromotionStrategy(target.Rarity);
        return strategy switch
        {
            AutoPromotionStrategy.Ignored => false,
            AutoPromotionStrategy.IfNoMatchingXStarUltra => !HasCopy(rarity => rarity >= Rarity.Ultra),
            AutoPromotionStrategy.IfNoPromotableXStarUltra => !HasCopy(rarity => rarity is >= Rarity.Ultra and <= Rarity.UltraPlus3),
            AutoPromotionStrategy.IfNoMatchingHigherRarity => !HasCopy(rarity => rarity > target.Rarity),
            AutoPromotionStrategy.IfNoMatchingPlusOne => !HasCopy(rarity => rarity == target.Rarity + 1),
            AutoPromotionStrategy.Always => true,
            _ => throw new NotImplementedException($"Unhandled promotion strategy: {strategy}"),
        };

        bool HasCopy(Func<Rarity, bool> predicate) => available.ContainsMatch(
            participant => participant.State != PromotionState.UsedAsPayment && predicate(participant.EffectiveRarity));
    }

    static string NonSamePromotionErrorMessage(PromotionParticipant target, RarityCost cost) =>
        "Auto-Promotion with non-same characters is not supported. "
        + $"Tried to promote {target.DefinitionId} with rarity {target.Rarity} and promotion rarity cost of {cost.Cost}\n"
        + "Promotion rules that include non-same characters should have a promotion strategy of "
        + $"{AutoPromotionStrategy.Ignored} in the GED\n";
}
