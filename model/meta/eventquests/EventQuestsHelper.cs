namespace Corvel.Model.EventQuests;

/// <summary>What commands have in common that end a quest or start it over.</summary>
public static class EventQuestsHelper
{
    /// <summary>What the player has earned and not taken. Nothing is paid by this.</summary>
    public static MissedRewardCollection GetUnclaimedRewards(EventQuestModel eventQuestModel, ModelCommandContext context, PlayerInventory inventory)
    {
        var missed = MissedRewardCollection.ForEventQuestWithId(eventQuestModel.EventId);
        var blackboard = inventory.AsBlackboard();
        foreach (var task in eventQuestModel.AvailableTaskModels.Where(task => task.IsClaimable(blackboard)))
            missed.AddAllFrom(task.GetRewardDefinitions);
        if (eventQuestModel.IsClaimable(blackboard, context.ContentManager))
            missed.AddAllFrom(context.GetEventData().GetEventQuestWithId(eventQuestModel.EventId).Definition.Rewards!);
        return missed;
    }

    /// <summary>Writes to the player about what was earned and not taken.</summary>
    internal static void SendMissedRewards(EventQuestModel quest, ModelCommandContext context, PlayerInventory inventory, InboxModel inbox)
    {
        quest.SetMissingTaskDefinitions(context.ContentManager, inventory);
        var definition = context.GetEventData().GetEventQuestWithId(quest.EventId).Definition;
        GetUnclaimedRewards(quest, context, inventory).SendToInboxIfAny(
            inbox,
            context.Time,
            definition.MissedRewardsTitleLocalizationId,
            definition.MissedRewardsShortDescriptionLocalizationId,
            definition.MissedRewardsFullDescriptionLocalizationId);
    }

    internal static long GetNextReset(EventQuestsDefinition quest, ModelCommandContext context) => ResetCycleDateTimeHelper
        .GetShopProductResetCycleDateTime(quest.RecurringType, context.GetConfigProvider(), context.Time, quest.CustomRecurringCycleInDays, quest.StartDate)
        .ToUnixTimeMilliseconds();
}
