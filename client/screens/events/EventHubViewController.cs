/*
 * Lists the available events and leads from a chosen one to a popup or another state.
 * InitializeAsync builds the view model that the later steps and the inherited claiming through
 * Quests depend on. From StartState to FinalizeAsync the screen listens for event changes, and
 * each change replaces the view model as a whole.
 */
namespace Corvel.UI.Events;

/// <summary>The fair: everything that is on at the moment, and soon.</summary>
public sealed class EventHubViewController : EventScreenController
{
    public const char PathSeparator = '/';

    [Inject] IEventDataProvider _eventData = null!;
    [Inject] EventChangeNotifier _eventChangeNotifier = null!;

    EventHubViewModel? _viewModel;

    /// <summary>
    /// Entries without tasks are skipped, so claiming everything covers just those that have a
    /// quest.
    /// </summary>
    protected override IEnumerable<EventQuestsViewModel> Quests => _viewModel!.AvailableEvents.Where(found => found.Quest is not null).Select(found => found.Quest!);

    public override Task InitializeAsync()
    {
        OverrideViewModel(_viewModel = CreateViewModel());
        return base.InitializeAsync();
    }

    /// <summary>A festival has a sign here until the player goes there. Everything else is seen with a look.</summary>
    public override void StartState()
    {
        _eventChangeNotifier.Subscribe(RefreshEvents);
        foreach (var shown in _viewModel!.AvailableEvents.Where(shown => !shown.IsOpen)) MarkAsSeen(shown);
        base.StartState();
    }

    public override async Task FinalizeAsync()
    {
        _eventChangeNotifier.Unsubscribe(RefreshEvents);
        await base.FinalizeAsync();
    }

    /// <summary>Whoever goes there has seen it.</summary>
    public async Task SelectEvent(SelectEventClientCommand command)
    {
        var selected = command.EventViewModel!;
        var item = selected.EventDefinition;
        MarkAsSeen(selected);
        // With nowhere to go the screen stays, and binding shows the entry as seen.
        if (string.IsNullOrEmpty(item.EventHubButtonDestination)) Bind();
        else if (item.EventHubButtonDestinationType == EventHubDestinationType.Popup) await OpenPopupAsync(item.EventHubButtonDestination, selected);
        else
        {
            // A destination "A/B" becomes two steps, taken in that order. The same steps are
            // searched for a lock, and a closed one brings up its description instead of the
            // change of state.
            var way = item.EventHubButtonDestination.Split(PathSeparator);
            var routing = new StateRouting();
            foreach (var state in way) routing.WithPath(state);
            if (Doors.FindLock(Player, "", way) is { } closed) ShowFeatureUnlockDescription(new(closed));
            else await StateMachine.GoToStateAsync(routing, item);
        }
    }

    /// <summary>What has ended leaves, and what has begun comes in.</summary>
    void RefreshEvents()
    {
        OverrideViewModel(_viewModel = CreateViewModel());
        InitializeDataContext(_viewModel);
    }

    void MarkAsSeen(EventViewModel seen)
    {
        // Spares a command for what has been seen before.
        if (seen.IsNew)
            CommandPipeline.ExecuteCommand(new MarkAsSeenCommand(Player, seen.EventDefinition.Id, seen.EventDefinition.SeenType, seen.EventDefinition.EndDate));
    }

    /// <summary>
    /// An item that is an EventQuestsDefinition is dropped if the player has no quest with its id;
    /// other items stay, with a null quest. Lower SortOrder comes first.
    /// </summary>
    EventHubViewModel CreateViewModel() => new(
    [
        .. from item in _eventData.GetAvailableEventHubItems(AvailabilityResolver, CommandPipeline.Time)
           let quest = Player.EventQuestsListModel.EventList.FirstOrDefault(quest => quest.EventId == item.Id)
           where quest is not null || item is not EventQuestsDefinition
           orderby item.SortOrder
           select new EventViewModel(item, quest is null ? null : new(quest, Player, CommandPipeline.ContentManager!, Localization), Player, Localization, CommandPipeline),
    ], Localization);
}
