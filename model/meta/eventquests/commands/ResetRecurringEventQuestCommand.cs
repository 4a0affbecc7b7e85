namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Draws new tasks for the events whose cycle is over. What was earned and not taken comes by post.</summary>
public sealed class ResetRecurringEventQuestCommand : ModelCommand
{
    [JsonProperty] ModelRef<IEventQuestListModel>? _eventQuestsListModel;
    [JsonProperty] ModelRef<PlayerInventory>? _playerInventory;

    /// <summary>Unused, but part of the command as services know it.</summary>
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver;
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker;
    [JsonProperty] ModelRef<InboxModel>? _inboxModel;

    public ResetRecurringEventQuestCommand() { }

    public ResetRecurringEventQuestCommand(
        IEventQuestListModel eventQuestsListModel,
        PlayerInventory inventory,
        IAvailabilityResolverModel availabilityResolver,
        IEventRuleBrokerModel ruleBrokerModel,
        InboxModel inboxModel)
    {
        _eventQuestsListModel = eventQuestsListModel.ToRef();
        _playerInventory = inventory.ToRef();
        _availabilityResolver = availabilityResolver.ToRef();
        _eventRuleBroker = ruleBrokerModel.ToRef();
        _inboxModel = inboxModel.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _playerInventory.GetRequired();
        foreach (var quest in _eventQuestsListModel.GetRequired().EventList)
        {
            var data = context.GetEventData().GetEventQuestWithId(quest.EventId);
            if (!data.IsRecurring || quest.ResetTimestamp > context.Time) continue;
            EventQuestsHelper.SendMissedRewards(quest, context, inventory, _inboxModel.GetRequired());
            quest.InitializeNewCycle(
                context.ModelService, context.ContentManager, inventory, _eventRuleBroker.GetRequired(), EventQuestsHelper.GetNextReset(data.Definition, context));
        }
    }
}
