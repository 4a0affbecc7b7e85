/*
 * Raises the roster by one level in a fixed order: check the feature, the track and the track's
 * own validation, take the payment, level each character, then bring the track in line and report
 * one game event. Each refusal is an exception thrown before the first character changes, so the
 * payment and the level-ups are not reached with an unmet condition.
 */
namespace Corvel.Model.BrenmoorHero;

using Newtonsoft.Json;

/// <summary>The player pays once, and the whole roster rises by a level.</summary>
public sealed class LevelUpBrenmoorHeroRosterCommand(PlayerModel playerModel) : ModelCommand
{
    [JsonProperty("PlayerModel")] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public LevelUpBrenmoorHeroRosterCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var inventory = player.MainInventory;
        if (!player.AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.Brenmoor))
            throw new InvalidOperationException("Attempting to level up when feature is locked.");
        // The pattern covers two cases at once: no track at all, and a track that is not active.
        if (player.BrenmoorHeroModel is not { IsOnBrenmoorHeroTrack: true } track)
            throw new InvalidOperationException(
                $"Please, ensure that this command is only executed when player has activated {LevelUpTrack.BrenmoorHero}.");
        if (DescribeObstacle(track.GetLevelUpValidationResult(inventory, context.ContentManager)) is { } obstacle)
            throw new InvalidOperationException(obstacle);

        var provider = player.CreateCharacterUpgradeProvider(context.ContentManager);
        // One price covers the roster: at roster level 4 the cost is read once from the definition
        // of level 5, however many characters there are.
        var newLevel = track.CurrentRosterLevel + 1;
        var price = inventory.FindOrCreateTransactionFromDefinitions(
            provider.FindLevelDefinition(newLevel)!.Cost, context.ModelService, context.ContentManager);
        // The commit has to succeed before the loop, or characters would rise without payment.
        if (!inventory.CommitTransaction(price))
            throw new InvalidOperationException($"Player could not afford the level up of roster to {newLevel}");

        var tags = new HashSet<string>();
        // The loop runs over a copied list, so it does not depend on the inventory's collection
        // staying untouched during a level-up.
        foreach (var character in inventory.Characters.ToList())
        {
            character.LevelUp(provider);
            BrenmoorHeroUtilities.RecordRarityAnalytics(character);
            tags.UnionWith(character.Tags);
        }
        // The track receives the inventory and no level number, so this call belongs after the
        // characters have risen.
        track.SetBrenmoorHeroLevel(inventory);
        // The set holds a tag once even if several characters share it, and the event is entered
        // with amount 1 for the roster as a whole. Without a broker nothing is reported.
        player.EventRuleBrokerModel?.EnterGameEventEntries([new GameEventEntry(GameEvent.LevelUp, tags, 1)]);
    }

    /// <summary>
    /// Null means that nothing stands in the way. A result without an arm of its own gets the last
    /// text, so a new enum value blocks the level-up.
    /// </summary>
    static string? DescribeObstacle(LevelUpValidationResult result) => result switch
    {
        LevelUpValidationResult.Ok => null,
        LevelUpValidationResult.Failed => "Character definition not found.",
        LevelUpValidationResult.AlreadyMaxLevel => "Attempting to level up when already at max level.",
        LevelUpValidationResult.InsufficentResources => "Attempting to level up when player does not have enough resources.",
        LevelUpValidationResult.AssignedToGamingTableSlot => "Attempting to level up while a character sits at the gaming table.",
        _ => "Attempting to level up when the track has no further level.",
    };
}
