/*
 * Starts a new cycle for recurring quests whose reset time has come. Execute looks up each quest's
 * event in content, sends the missed rewards, and then has InitializeNewCycle take over with the
 * next reset time. Rewards go first, since they depend on the tasks of the old cycle.
 */
namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Draws new tasks for the events whose cycle is over. What was earned and not taken comes by post.</summary>
public sealed class ResetRecurringEventQuestCommand(
    IEventQuestListModel eventQuestsListModel,
    PlayerInventory inventory,
    IAvailabilityResolverModel availabilityResolver,
    IEventRuleBrokerModel ruleBrokerModel,
    InboxModel inboxModel) : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestsListModel = eventQuestsListModel?.ToRef();
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory = inventory?.ToRef();

    /// <summary>Unused, but part of the command as services know it.</summary>
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker = ruleBrokerModel?.ToRef();
    [JsonProperty] ModelRef<InboxModel>? _inboxModel = inboxModel?.ToRef();

    public ResetRecurringEventQuestCommand() : this(null!, null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _playerInventory.GetRequired();
        // Quests are renewed in place, so the list is walked without the copy that
        // CleanExpiredEventQuestsCommand needs.
        foreach (var quest in _eventQuestsListModel.GetRequired().EventList)
        {
            var data = context.GetEventData().GetEventQuestWithId(quest.EventId);
            // The reset moment itself counts as over: at time 1000 a quest with 1000 is renewed,
            // and one with 1001 waits.
            if (!data.IsRecurring || quest.ResetTimestamp > context.Time) continue;
            EventQuestsHelper.SendMissedRewards(quest, context, inventory, _inboxModel.GetRequired());
            quest.InitializeNewCycle(
                context.ModelService, context.ContentManager, inventory, _eventRuleBroker.GetRequired(), EventQuestsHelper.GetNextReset(data.Definition, context));
        }
    }
}
