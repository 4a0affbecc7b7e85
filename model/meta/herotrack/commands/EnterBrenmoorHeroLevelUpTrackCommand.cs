namespace Corvel.Model.BrenmoorHero;

using Newtonsoft.Json;

/// <summary>
/// Moves the player onto the track, for good: everybody stands at its first level, and what the levels of those outside the
/// best five had cost comes back.
/// </summary>
public sealed class EnterBrenmoorHeroLevelUpTrackCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public EnterBrenmoorHeroLevelUpTrackCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var track = player.GetHeroTrack();
        var inventory = player.MainInventory;
        if (!player.AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.BrenmoorHero))
            throw new InvalidOperationException(
                $"This command should only be called when the feature is unlocked {FeatureUnlock.BrenmoorHero}.");
        if (!track.CanEnterBrenmoorHeroLevelUpTrack(inventory))
            throw new InvalidOperationException("Invalid conditions for changing level up track. "
                + "One or more of the top 5 MainInventory characters has level < 240.");

        // The track comes first: its levels lie beyond what the rarities of most heroes allow.
        track.EnterBrenmoorHeroLevelUpTrack(context.Time);
        player.Services.RegisterCharacterUpgradeProvider(player, context);
        player.GamingTable?.ClearAllFilledSlots(context.ContentManager.GetCharacterUpgradeProvider());
        var refund = LiftEverybody(inventory, track, context.ContentManager.GetCharacterUpgradeProvider());
        if (!inventory.CommitTransaction(
            inventory.FindOrCreateTransactionFromDefinitions(refund, context.ModelService, context.ContentManager)))
            throw new InvalidOperationException("Transaction failed.");
        track.SetBrenmoorHeroLevel(inventory);
        track.AddListenerToInventoryItemAmountChanged(inventory);
    }

    /// <summary>
    /// Who the best five are is asked anew for each hero: whoever has been lifted already competes with those who still wait.
    /// </summary>
    static IEnumerable<ItemAmountDefinition> LiftEverybody(
        InventoryItemCollection inventory, BrenmoorHeroModel track, ICharacterUpgradeProvider characters)
    {
        var refund = new OrderedDictionary<string, ItemAmountDefinition>();
        foreach (var character in inventory.Characters.ToList())
        {
            var best = InventoryUtilities.GetTopCharacters(BrenmoorHeroConstants.TopCharacterCount, inventory);
            if (!character.IsGamingTableLevelActive && !best.Contains(character))
            {
                foreach (var cost in characters.GetCumulativeLevelUpCosts(character.Level, absoluteAmounts: true))
                    refund[cost.DefinitionId] = cost with
                    {
                        ItemAmount = cost.ItemAmount + (refund.TryGetValue(cost.DefinitionId, out var sum) ? sum.ItemAmount : 0),
                    };
            }
            track.UpgradeCharacterToBrenmoorHero(character);
            BrenmoorHeroUtilities.RecordCharacterAnalytics(character);
        }
        return refund.Values;
    }
}
