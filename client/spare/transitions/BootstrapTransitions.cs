/*
 * Tells the connector which transition runs between which states. Initialize first puts the
 * manager and the wind transition into the container, so that they are there when the state
 * transitions are injected. It then resets the connector's additional transitions and adds the
 * special cases, the general enter and exit for the remaining graph nodes, and the photographed
 * pairs.
 */
namespace Corvel;

/// <summary>The other way to change screens: the wind blows every screen away. Use it instead of <see cref="TransitionStrategy"/>.</summary>
public static class BootstrapTransitions
{
    /// <summary>
    /// The general loop skips these, so a state named here gets only what Initialize adds for it by
    /// name, as MainState does on entering.
    /// </summary>
    static readonly string[] Unchanged =
        ["Start", "Exit", "StartupState", "MainState", "MetaGraph", "CombatState", "CharacterPreviewState", "AssetLoadState"];

    static readonly string[] OnlyEntered = ["MissionResultsState", "ResourceGenState"];

    /// <summary>Ways on which the picture is taken before anything of the old screen changes.</summary>
    static readonly (string From, string To)[] Photographed =
    [
        ("MetaState", "StoryState"), ("MetaState", "DruskState"),
        ("StoryState", "MissionDetailsState"), ("StoryState", "InboxNewsState"),
        ("TeamSelectionState", "MissionDetailsState"), ("MissionDetailsState", "TeamSelectionState"),
        ("DruskState", "MissionDetailsState"),
    ];

    public static void Initialize(IocContainer iocContainer, DravoConnector dravoConnector, IStateMachine stateMachine)
    {
        var manager = TransitionManager.Create(dravoConnector, stateMachine);
        iocContainer.Inject(manager);
        iocContainer.RegisterSingleton(manager).RegisterSingleton<Transition>(new WindTransition());

        dravoConnector.ResetAdditionalTransitions();
        dravoConnector.AddTransitionTo("MainState", Injected(new EnsureTransitionCameraStateTransition("MainState", false, true, true)));
        dravoConnector.AddTransition("MetaState", "CombatState", Injected(new BattleStateTransition()));
        dravoConnector.AddTransitionFrom("CombatState", Injected(new AnimatedStateTransitionExit("CombatState")));
        // Except also drops duplicates, so a node name that occurs in two graphs is registered
        // once.
        foreach (var state in dravoConnector.Graphs.SelectMany(graph => graph.Nodes).Select(node => node.Name).Except(Unchanged))
        {
            dravoConnector.AddTransitionTo(state, Injected(new AnimatedStateTransitionEnter(state)));
            if (!OnlyEntered.Contains(state))
                dravoConnector.AddTransitionFrom(state, Injected(new AnimatedStateTransitionExit(state)));
        }
        // Pairs have a direction: MetaState to StoryState is photographed, StoryState to MetaState
        // is not.
        foreach (var (from, to) in Photographed) dravoConnector.AddTransition(from, to, Injected(new ScreenshotStateTransitionPrepare(from)));

        IApplicationStateTransition Injected(IApplicationStateTransition transition)
        {
            iocContainer.Inject(transition);
            return transition;
        }
    }
}
