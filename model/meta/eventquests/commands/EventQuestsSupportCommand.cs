/*
 * Gives support commands one shared path: Execute resolves the player, the quest list and the
 * quest in turn, and calls the subclass's Mend only if all three exist. FindObstacle makes the
 * same lookup but returns a text instead of logging. Subclasses use FindOpenTask and
 * CompleteAndClaim as their tools inside Mend.
 */
namespace Corvel.Model.EventQuests;

using Newtonsoft.Json;

/// <summary>Customer support mends an event quest. What cannot be found is logged, and nothing changes.</summary>
public abstract class EventQuestsSupportCommand : SupportCommand
{
    [JsonProperty("_player")] ModelRef<PlayerModel>? _player;
    [JsonProperty("_eventQuestId")] string _eventQuestId = "";

    protected EventQuestsSupportCommand() { }

    protected EventQuestsSupportCommand(PlayerModel playerModel, string eventQuestId)
    {
        eventQuestId.ThrowIfNullOrWhiteSpace(nameof(eventQuestId));
        _player = playerModel.ToRef();
        _eventQuestId = eventQuestId;
    }

    /// <summary>
    /// Points the command at the primary model of the given manager; the cast throws if that is not
    /// a PlayerModel.
    /// </summary>
    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    /// <summary>
    /// Null means that nothing stands in the way. A gap anywhere in the chain gives the same text.
    /// </summary>
    public override string? FindObstacle() =>
        _player?.Ref?.EventQuestsListModel?.Find(_eventQuestId) is null ? $"Event quest with id {_eventQuestId} not found" : null;

    public sealed override void Execute(ModelCommandContext context)
    {
        var log = context.BroxContext.LoggingService;
        if (_player?.Ref is not { } player)
            log.Error(() => "Player is null");
        else if (player.EventQuestsListModel is not { } quests)
            log.Warn(() => "EventQuestsListModel is null");
        else if (quests.Find(_eventQuestId) is not { } quest)
            log.Warn(() => $"Event quest with id {_eventQuestId} not found");
        else
            Mend(quest, player.MainInventory, context);
    }

    protected abstract void Mend(EventQuestModel quest, PlayerInventory inventory, ModelCommandContext context);

    /// <summary>Finds a task of the quest that is not paid yet.</summary>
    /// <param name="claimedText">What the log says about a paid one; {0} is the task and {1} the event.</param>
    protected EventTaskModel? FindOpenTask(EventQuestModel quest, string taskId, string claimedText, ModelCommandContext context)
    {
        var task = quest.AvailableTaskModels.FirstOrDefault(task => task.DefinitionId == taskId);
        if (task is null)
            context.BroxContext.LoggingService.Warn(() => $"Task model with id {taskId} not found for event quest with id {_eventQuestId}");
        else if (task.Claimed)
            context.BroxContext.LoggingService.Warn(() => string.Format(System.Globalization.CultureInfo.InvariantCulture, claimedText, taskId, _eventQuestId));
        // A claimed task comes back as null just like a missing one, so callers need a single null
        // test.
        return task is { Claimed: false } ? task : null;
    }

    protected static void CompleteAndClaim(EventTaskModel task, PlayerInventory inventory, ModelCommandContext context)
    {
        // Does not look at Claimed, so callers pass only unclaimed tasks. A task that is already
        // complete skips CompleteTask and goes straight to the claim.
        if (!task.GetCompleted(inventory.AsBlackboard())) task.CompleteTask(inventory.AsBlackboard());
        task.ClaimReward(context.ModelService, context.ContentManager, inventory);
    }
}
