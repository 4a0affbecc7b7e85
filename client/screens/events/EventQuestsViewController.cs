/*
 * Shows the tasks of a single event, which InitializeAsync picks and which stays the same until
 * the screen closes. While the screen is active, each event change either binds it again or, once
 * the quest has left the player's list, exits the state. The inherited claiming sees this one
 * quest through Quests.
 */
namespace Corvel.UI.Events;

/// <summary>The tasks of one event.</summary>
public sealed class EventQuestsViewController : EventScreenController
{
    public const string EventQuestsIdParameter = "EventQuestsId";

    [Inject] EventChangeNotifier _eventChangeNotifier = null!;

    EventQuestsViewModel? _viewModel;

    protected override IEnumerable<EventQuestsViewModel> Quests => [_viewModel!];

    /// <summary>The fair hands over the event. A link names it, or takes whichever comes first.</summary>
    public override Task InitializeAsync()
    {
        var quests = Player.EventQuestsListModel;
        // Data handed over wins over a link. Without data an id from the routing is used, and a
        // missing or empty id falls back to the first event, which needs a list that is not empty.
        // Data of another type throws.
        var quest = StateContext?.Data switch
        {
            IEventHubItem item => quests.GetEventQuestModel(item.EventDefinitionId!),
            null => FindWanted() is { Length: > 0 } id ? quests.GetEventQuestModel(id) : quests.EventList[0],
            var other => throw new InvalidOperationException(
                "EventQuestsViewController was expecting StateContext data of type IEventHubItem but received type " + other.GetType().Name),
        };
        OverrideViewModel(_viewModel = new(quest, Player, CommandPipeline.ContentManager!, Localization));
        return base.InitializeAsync();
    }

    public override void StartState()
    {
        _eventChangeNotifier.Subscribe(Refresh);
        base.StartState();
    }

    public override async Task FinalizeAsync()
    {
        _eventChangeNotifier.Unsubscribe(Refresh);
        Flights?.CancelFlyingCurrencies();
        await base.FinalizeAsync();
    }

    /// <summary>Goes to the season ticket that these tasks feed.</summary>
    public async Task OpenBattlepass(OpenBattlepassClientCommand command)
    {
        // While the feature is locked, the command does nothing.
        if (!Player.IsFeatureUnlocked(FeatureUnlock.Battlepass)) return;
        await OpenStateAsyncWithParameters(
            ["MetaState", "StoryState", "BattlepassState"],
            _viewModel!.HasTargetBattlePass ? [new(BattlepassViewController.BattlepassIdParameter, _viewModel.TargetBattlePass)] : []);
    }

    /// <summary>An event that is over leaves nothing to look at: its prizes have come by post.</summary>
    void Refresh()
    {
        // Exits only if this state is the current one, so that a screen opened above it is not
        // closed in its place.
        if (Player.EventQuestsListModel.EventList.Contains(_viewModel!.SelectedEventQuest)) Bind();
        else if (StateMachine.GetCurrentState() == StateContext!.State) ChangeStateAsync(new("", CommandStateChangeType.Exit)).Forget();
    }

    string? FindWanted()
    {
        var parameters = StateContext?.Routing?.Parameters;
        // The general parameter is tried only when the specific one is missing; without routing
        // the result is null.
        return parameters?.TryGetValue(EventQuestsIdParameter, out var id) == true || parameters?.TryGetValue(RoutingParameter, out id) == true ? id : null;
    }
}
