/*
 * Gives written rules their variables about the player: mission, portal, shop, club and the like.
 * The constructor registers them as functions over the live player, so each reads the state when
 * it is called, not when it is registered. It also passes on each inventory entry whose amount
 * changes. IsFeatureUnlocked evaluates a feature's rule against these variables.
 */
namespace Corvel.Common;

/// <summary>Answers the rules that only screens ask. It lives as long as the player does.</summary>
public sealed class ClientExpressionEvaluator : ExpressionEvaluator
{
    readonly IContentManager _content;

    public ClientExpressionEvaluator(PlayerModel player, IContentManager content)
    {
        _content = content;
        this.SetPlayerVariables(player, content.GetConfigProvider(), content.GetStoryProvider());
        SetVariable("Player.CurrentMission.GameplayMode", () => (long)(player.CurrentMission?.GameplayMode ?? GameplayMode.Unknown));
        SetVariable("Player.ShownHero.Craft", () => World.Find<CharacterDetailsViewController>()?.SelectedCharacter?.Faction.ToString() ?? "");
        // The letter case must match, and pieces already worn do not count.
        SetMethod("Player.HasClothesFor", craft => player.MainInventory.Equipment.Any(piece => !piece.IsEquipped && piece.Faction.ToString() == craft));
        // The tests stop at the first that fails, so without a lost mission the team is not even
        // read. The var pattern matches any list and only names it for the two tests that follow.
        SetVariable("Player.IsToldToTrain", () => player.CurrentMission is { ResultState: EndCondition.Defeat } lost
            && player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).Characters.ToList() is var team
            && lost.IsHopelessFor(team) && player.FindWayUp(team) == WayUp.Levels);
        SetVariable("Player.HasCollectedTasks", () => player.TaskListModel.TaskModels.Any(task => task.Claimed));
        SetVariable("Player.HasBoughtSomething", () => player.Shop.ShopProducts.Values.Any(product => product.PurchaseCount > 0));
        SetVariable("Player.HasBeenOnTheMoor", () => player.AdventureModel?.CurrentCampaignId is not null);
        SetVariable("Player.HasClub", () => player.IsInClub);
        SetVariable("Player.HasWonInLab", () => player.LabProgressModel.HasWonAnyFloor);
        SetVariable("Player.HasBeenBehindTheGate", () => player.Portal is not null);
        SetVariable("Player.Portal.Id", () => player.Portal?.Id ?? "");
        // A renamed member renames its variable, and rules that use the old name must follow.
        // Without a portal each is false.
        foreach (var type in Enum.GetValues<PortalNodeType>())
            SetVariable($"Player.Portal.AvailableNodes.{type}", () => player.Portal?.AvailableMissionNodeTypes.Contains(type) ?? false);
        foreach (var type in Enum.GetValues<PortalBattleType>())
            SetVariable($"Player.Portal.AvailableNodes.Battle.{type}", () => player.Portal?.AvailableCombatNodeTypes.Contains(type) ?? false);
        player.MainInventory.ItemAmountChanged += change => this.SetMissingInventoryVariable(player, change.Entry);
    }

    /// <summary>As the rules of the device see it; the player's own answer counts for commands.</summary>
    public bool IsFeatureUnlocked(FeatureUnlock feature)
    {
        if (!_content.GetFeatureUnlockProvider().Definitions.TryGetValue(feature, out var definition))
            throw new NotImplementedException("Feature lock is not defined");
        // A feature switched off stays locked and its rule is not evaluated; one switched on
        // without a rule is open.
        return definition.MasterEnabled && (!definition.HasAvailabilityRule || EvaluateValue(definition.AvailabilityRule!));
    }
}
