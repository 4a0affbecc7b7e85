/*
 * Registers on an expression evaluator the names by which rules ask about a player.
 * SetPlayerVariables adds the fixed names first and then one variable for each inventory entry,
 * while SetMissingInventoryVariable adds an item that turns up later, when PlayerModel hears of an
 * inventory change. Both use the same private helper, so an item with the definition id Gold is
 * named Inventory.Gold either way.
 */
namespace Corvel.Model;

/// <summary>What every rule can ask about a player, on the service and on the device. All is read anew at each question.</summary>
public static class PlayerRuleVariables
{
    const string InventoryPrefix = "Inventory.";
    /// <summary>
    /// Given for both portal variables outside a run, so that a rule can tell this from a run in
    /// which 0 characters are alive.
    /// </summary>
    const long NoPortal = -1;

    public static void SetPlayerVariables(
        this ExpressionEvaluator evaluator, PlayerModel player, IConfigProvider configProvider, IStoryProvider storyProvider)
    {
        evaluator
            .SetVariable("ResourceGenerator.Level", () => player.ResourceGenerator.GetGenerator(configProvider.GetBasicGeneratorName())!.Level)
            .SetVariable("Player.ChapterProgress", () => player.StoryProgressModel.DefaultDifficultyChapter)
            .SetVariable("Player.MissionProgress", () => player.StoryProgressModel.DefaultDifficultyMission)
            .SetVariable("Player.ChapterIsCompleted", () => player.StoryProgressModel.DefaultDifficultyProgress.ChapterIsCompleted);
        // The diary resolver is fetched now and not at evaluation, so it must be registered in the
        // player's Services before this method is called.
        DiaryExpressionEvaluator.Initialize(
            evaluator, player.StoryProgressModel, storyProvider, player.GetRequiredSingleton<IDiaryStateResolver>());
        // A character at exactly 0 health does not count as alive, whereas one at exactly the
        // level asked for does count in CharactersAtOrAboveLevel.
        evaluator
            .SetVariable("Player.Portal.CharactersAlive",
                () => player.Portal?.CharacterStates.Count(state => state.HealthPercentage > 0) ?? NoPortal)
            .SetVariable("Player.Portal.StageNumber", () => player.Portal?.CurrentStage ?? NoPortal)
            .SetMethod("Player.CharactersAtOrAboveLevel",
                level => player.MainInventory.Characters.Count(character => character.Level >= (long)level))
            .SetMethod("Player.IsFeatureUnlocked", feature => player.AvailabilityResolver.IsFeatureUnlocked(((string?)feature)!))
            .SetVariable("Player.PurchaseHistory.TotalSpend", () => GetPurchaseHistory(PlayerModel.TotalSpend))
            .SetVariable("Player.PurchaseHistory.HighestPurchasePrice", () => GetPurchaseHistory(PlayerModel.HighestPurchasePrice))
            .SetVariable("Player.PurchaseHistory.LastPurchasePrice", () => GetPurchaseHistory(PlayerModel.LastPurchasePrice))
            .SetVariable("Player.IsOnBrenmoorHeroTrack", () => player.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true });
        foreach (var item in player.MainInventory.Entries)
            evaluator.SetInventoryVariable(player, item);

        // The three purchase figures are counters on the inventory's blackboard, so whoever writes
        // them must use the same item type and the key constants of PlayerModel.
        long GetPurchaseHistory(string key) => player.MainInventory.AsBlackboard().GetCounter(ItemType.PurchaseHistory, key);
    }

    /// <summary>For what the player holds for the first time.</summary>
    public static void SetMissingInventoryVariable(this ExpressionEvaluator evaluator, PlayerModel player, InventoryItem item)
    {
        // A variable that exists is left alone: its lambda asks the inventory for the amount each
        // time, so a changed amount needs no new registration.
        if (!evaluator.IsVariableDefined(InventoryPrefix + item.DefinitionId))
            evaluator.SetInventoryVariable(player, item);
    }

    static void SetInventoryVariable(this ExpressionEvaluator evaluator, PlayerModel player, InventoryItem item) =>
        evaluator.SetVariable(InventoryPrefix + item.DefinitionId, () => player.MainInventory.GetAmount(item));
}
