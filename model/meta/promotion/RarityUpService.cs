namespace Corvel.Model.Characters.Promotion;

/// <summary>Promotes characters. All steps are tested, one building on the other, before the first changes anything.</summary>
public sealed class RarityUpService(PlayerModel player, ModelCommandContext context, IRarityUpDataService dataService)
    : IRarityUpService
{
    const string AnalyticsMassPromotionSettingsFieldName = "MassPromotionSettings";

    ICharacterUpgradeProvider UpgradeProvider => player.GetRequiredSingleton<ICharacterUpgradeProvider>();

    public void IncreaseCharacterRarity(IRarityUpStep targetAndCost)
    {
        var target = FindCharacter(targetAndCost.ParticipantToPromote);
        var payment = targetAndCost.CharactersToUse.Select(FindCharacter).ToList();
        var refund = CreateRefund(payment);

        var price = new InventoryItemTransaction();
        foreach (var character in payment)
            price.Add(character, -1);
        if (!player.MainInventory.CommitTransaction(price))
            throw new InvalidOperationException("Inventory transaction failed!");

        target.RarityUp(UpgradeProvider);
        foreach (var character in payment)
            Retire(character);
        player.Rewards?.CommitTransaction(refund);
        player.EventRuleBrokerModel?.EnterGameEventEntries([new GameEventEntry(GameEvent.PromoteCharacter, 1)]);
    }

    public void ThrowIfImpossible(IEnumerable<IRarityUpStep> steps)
    {
        // Whoever has been used up is there without a copy.
        var copies = new Dictionary<long, InventoryItem?>();
        foreach (var step in steps)
        {
            var target = FindCopy(step.ParticipantToPromote);
            var payment = step.CharactersToUse.Select(FindCopy).ToList();
            var paying = step.CharactersToUse.Select(character => character.CharacterRefId).ToHashSet();
            if (paying.Contains(step.ParticipantToPromote.CharacterRefId))
                throw new InvalidOperationException(
                    "Trying to provide the character to be upgraded as a payment to upgrading that character");
            if (paying.Count < payment.Count)
                throw new InvalidOperationException("Trying to pay with the same character twice");
            InventoryItem.ValidateCanBePromotedWithCharacters(target, payment, UpgradeProvider);
            target.SetRarity(target.Rarity + 1, UpgradeProvider);
            foreach (var character in step.CharactersToUse)
                copies[character.CharacterRefId] = null;
        }

        InventoryItem FindCopy(PromotionParticipant participant)
        {
            if (copies.TryGetValue(participant.CharacterRefId, out var copy))
                return copy ?? throw new InvalidOperationException($"Character not found in inventory {participant.CharacterRefId}");
            copy = new InventoryItem();
            copy.InitWithCharacter(FindCharacter(participant));
            return copies[participant.CharacterRefId] = copy;
        }
    }

    public void SetupInventoryForAnalytics() => player.MainInventory.SetupForAnalytics(context.AnalyticsManager);

    /// <summary>Reports the setting by the lowest tier that it promotes.</summary>
    public void SendMassPromotionSettingsAnalytics() => context.AnalyticsManager?.Analytics.RecordField(
        AnalyticsMassPromotionSettingsFieldName,
        player.AutoPromotionFilter.Count == 0 ? "Manual" : player.AutoPromotionFilter.Min() switch
        {
            Tier.None => "All",
            Tier.Mega => "Ultra",
            var tier => tier.ToString(),
        });

    public void MergeInventoryItems()
    {
        player.MainInventory.MergeItems();
        player.RefreshGamingTable(context.ContentManager);
    }

    InventoryItem FindCharacter(PromotionParticipant participant) =>
        (InventoryItem)dataService.GetCharacterByRefId(participant.CharacterRefId);

    InventoryItemTransaction CreateRefund(List<InventoryItem> payment)
    {
        var refund = new InventoryItemTransaction();
        foreach (var cost in payment.SelectMany(character => character.GetWhatLevelsGiveBack(player, UpgradeProvider)))
        {
            if (cost.ItemType != ItemType.Currency)
                throw new InvalidOperationException(
                    $"Returning other items than currency not currently supported. Received {cost.ItemType}");
            var item = context.ModelService.Create<InventoryItem>();
            item.InitWithParams(cost.DefinitionId, ItemType.Currency, context.ContentManager);
            refund.Add(item, cost.ItemAmount);
        }
        return refund;
    }

    void Retire(InventoryItem character)
    {
        character.SetItemUsedForMerge();
        player.RelieveOfDuties(character, context.ContentManager);
        context.ModelService.Delete(character);
    }
}
