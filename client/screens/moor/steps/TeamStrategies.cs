/*
 * Plays the node steps that concern the player's team and belongings: battle, chest, healing,
 * revival, relics and allies. The classes keep no state; each ExecuteAsync reads what it needs
 * from the map, opens a screen or popup, and changes the model through map.Do or the map's
 * controller. Where a popup asks for a choice, a missing answer returns Cancelled before the
 * command that would use up the step. The relic and ally steps may have stored their offer by
 * then, which is what lets them show it again.
 */
namespace Corvel.UI.Adventure;

/// <summary>A fight, through the same screens as every other. The map waits for its end.</summary>
public sealed class BattleStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        var (player, campaign) = (map.Player, map.Campaign);
        // The dead leave the selection first, because the battle is set up and the team is read
        // from that same selection afterwards. Later, the mission could be given a team with
        // fallen members in it.
        map.Do(new RemoveDeadCharactersFromAdventureBattleTeamCommand(campaign, player.TeamSelection));
        map.Do(new InitializeAdventureBattleCommand(player, campaign, node.Id));
        // The team may mix the player's own characters with allies of the campaign, so both
        // inventories are joined for the mission data.
        var everybody = new CompoundInventory().WithSource(player.MainInventory).WithSource(map.Adventure.GetCurrentCampaignAllyInventory().AsCharacterInventory());
        // Noted before the await, so the mark is already set while the mission screen is being
        // entered.
        map.Battle.SetBattleStepExecutedForNode(node);
        await map.StateMachine.EnterAsync("MissionDetailsState", new MissionInitializationData(
            player.CurrentMission, player.TeamSelection.GetBattleTeam(campaign.BattleTeamId), everybody, opponentName: null));
        // Entering the screen settles nothing about the fight, so the step is reported neither as
        // done nor as called off, and no completing command is sent here.
        return StepExecutionResult.InProgress;
    }
}

/// <summary>A chest. Whatever the player does with the lid, what was in it is theirs.</summary>
public sealed class ClaimRewardStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        map.Effects.Sound("SFX_ChestOpens");
        // The answer of the popup is dropped, so closing it in any way leads on to the claim. The
        // popup shows the rewards defined under Param1, while the claim below goes by the node's
        // id.
        await map.OpenAsync("AdventureRewardsPopup", new AdventureRewardPopupViewModel(map.LookInto(map.Definitions.GetRewardDefinition(step.Param1).Rewards!)));
        map.Controller.ClaimNodeReward(node.Id);
        return StepExecutionResult.Executed;
    }
}

/// <summary>A camp: everybody who can stand mends.</summary>
public sealed class HealStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        // Only a plain true goes on. False, null or any other answer cancels before a command is
        // sent.
        if (await map.OpenAsync("AdventureHealthConfirmation", new AdventureHealthViewModel(map.GetEverybody(), map.Campaign.CharacterStatsProvider, map.Localization)) is not true)
            return StepExecutionResult.Cancelled;
        map.Effects.Sound("SFX_Campfire");
        map.Do(new HealAdventureCharactersCommand(map.Campaign));
        map.Do(new CompleteAdventureHealStepCommand(node.Id, map.Campaign, map.Player));
        return StepExecutionResult.Executed;
    }
}

/// <summary>A kettle fire: somebody who has fallen gets up again.</summary>
public sealed class ReviveStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        if (await map.OpenAsync("AdventureReviveConfirmation", new AdventureReviveViewModel(map.GetEverybody(), map.Campaign.CharacterStatsProvider, map.Localization)) is not true)
            return StepExecutionResult.Cancelled;
        map.Effects.Sound("SFX_Heal");
        var stats = map.Campaign.CharacterStatsProvider;
        // Taken before the command and made a list at once: a lazy query would run after the
        // revival and miss the very hero who woke.
        var fallen = map.GetEverybody().Where(hero => stats.GetNormalizedCharacterHealthByRefId(hero.RefId) == 0).ToList();
        map.Do(new ReviveRandomAdventureCharacterCommand(map.Campaign));
        // The command does not say whom it chose, so those who had 0 are asked for their health
        // again. If A and B lay at 0 and B now has 0.5, B is named. If nobody woke, only the
        // notification is left out; the step still completes.
        if (fallen.Find(hero => stats.GetNormalizedCharacterHealthByRefId(hero.RefId) > 0) is { } woken)
            map.Tell("Adventure.Notification.Woken", map.Localization.Get(woken.DisplayNameKey!));
        map.Do(new CompleteAdventureReviveStepCommand(node.Id, map.Campaign, map.Player));
        return StepExecutionResult.Executed;
    }
}

/// <summary>A bundle with relics, of which one can be taken. Put off, it offers the same ones again.</summary>
public sealed class AcquireRelicStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        var relics = map.Campaign.RelicStorage;
        // Relics are drawn only when none are stored for this step. Without the check, each visit
        // after a cancelled one would send the command again.
        if (!relics.AreRelicsFoundForBag(step.StepId)) map.Do(new FindRelicsCommand(node.Id, map.Campaign));
        // A card's index is the relic's place in the stored list, and that index comes back as the
        // choice, so the order must not be changed on the way.
        var cards = relics.GetRelicsFoundForBag(step.StepId).Select((relic, i) => new RelicOptionViewModel(map.Definitions.GetRelicDefinition(relic.Id), i, map.Localization));
        // The test is for the type and not the value, so 0, the first card, is a real choice; a
        // popup closed without one gives no int and cancels.
        if (await map.OpenAsync("AdventureChooseRelic", new OptionSelectionViewModel([.. cards])) is not int chosen) return StepExecutionResult.Cancelled;
        map.Do(new AcquireRelicCommand(map.Adventure, (ChosenRelicIndex)chosen, node.Id, map.Campaign));
        map.Do(new CompleteAcquireRelicStepCommand(node.Id, map.Campaign, map.Player));
        return StepExecutionResult.Executed;
    }
}

/// <summary>A tent with people who are lost, of whom one can come along. Put off, the same ones wait.</summary>
public sealed class GetAllyStepExecutionStrategy : IStepExecutionStrategy
{
    public async Task<StepExecutionResult> ExecuteAsync(AdventureMapViewControllerComponent map, IAdventureNode node, AdventureNodeStep step, CancellationToken token)
    {
        var campaign = map.Campaign;
        if (!campaign.HasAllySelectionsForStep(step.StepId)) map.Do(new ResolveAllySelectionsCommand(map.Player, map.Adventure, campaign.CampaignDefinitionId, node.Id));
        // Made a list because it is indexed again after the command, when the notification takes
        // its title from the chosen card rather than from the campaign.
        var cards = campaign.GetAllySelectionsForStep(step.StepId).Select((ally, i) => new HeroOptionViewModel(ally, i, map.LevelOf(ally), map.Localization)).ToList();
        if (await map.OpenAsync("AdventureCharacterSelection", new OptionSelectionViewModel(cards)) is not int chosen) return StepExecutionResult.Cancelled;
        map.Do(new AddSelectedAllyAtIndexToCampaignCommand(map.Adventure, map.Player, node.Id, chosen));
        map.Tell("Adventure.Notification.Ally", cards[chosen].Title);
        return StepExecutionResult.Executed;
    }
}
