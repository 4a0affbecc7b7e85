namespace Corvel.Model.Adventure.Commands;

/// <summary>What many commands of the campaigns do.</summary>
static class CampaignCommandExtensions
{
    /// <summary>The step that comes next at the node, if it is of that type. Where everything is done there is none.</summary>
    public static AdventureNodeStep GetCurrentStep(
        this IAdventureNode node, NodeStepType expected, Func<NodeStepType, string>? refuse = null)
    {
        var step = node.NodeSteps.GetCurrentStep();
        if (step is not null && step.NodeStepType == expected) return step;
        var actual = step?.NodeStepType ?? NodeStepType.None;
        throw new InvalidOperationException(
            refuse?.Invoke(actual) ?? $"Can't complete step. Expected step of type {expected}, but got step of type {actual}.");
    }

    public static GameEventEntry CreateEventEntry(this IAdventureNode node, GameEvent gameEvent) =>
        new(gameEvent, new OrderedSet<string>([node.Id, node.NodeType.ToString(), node.Coordinates.ToString()]), 1);

    public static void CompleteCurrentStep(
        this ModelRef<IIocProviderModel>? iocProvider, string nodeId, ICampaignProgressModel campaignProgress) =>
        iocProvider.GetRequired().GetRequiredSingleton<ICompleteStepService>().CompleteCurrentStep(nodeId, campaignProgress);

    /// <summary>Allies stay behind when their campaign ends: a team that holds somebody who is gone cannot be read again.</summary>
    public static void RemoveAlliesFromBattleTeam(
        this ITeamSelectionStorage teamSelection, ICampaignProgressModel campaignProgress, IEnumerable<ICharacterItem> allies)
    {
        if (!teamSelection.HasBattleTeam(campaignProgress.BattleTeamId)) return;
        var team = teamSelection.GetBattleTeam(campaignProgress.BattleTeamId);
        foreach (var ally in allies)
            team.TryRemoveItem((InventoryItem)ally);
    }

    /// <summary>Hands over a reward that content gives as a text without chances in it.</summary>
    public static void Grant(this ModelRef<PlayerInventory>? inventory, string reward, ModelCommandContext context) =>
        inventory.GetRequired().Receive(InventoryParser.CreateInventoryFromDefinitions(
            InventoryParser.ParseToItemDefinitions(reward, allowProperties: false), context.ContentManager, context.ModelService));
}
