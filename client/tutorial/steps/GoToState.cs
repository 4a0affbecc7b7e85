/*
 * Waits out a change of state already under way, goes along the route in Param1 unless its last
 * state is the current one, and opens the tutorial stage in either case.
 */
namespace Corvel.Tutorial;

/// <summary>Leads the player along a route such as "MetaState/CombatState".</summary>
public sealed class GoToState : TutorialStepBase
{
    const string WithMission = "InitializeStoryMission";

    [Inject] IStateMachine _stateMachine = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] TutorialStage _stage = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        await WaitAsync(() => !_stateMachine.ChangingState, token);
        var route = Param1.Split('/');
        // Only the end of the route counts: for "MetaState/CombatState" a player already in
        // CombatState is not moved.
        if (_stateMachine.GetCurrentState()?.Id != route[^1])
        {
            var routing = new StateRouting();
            foreach (var state in route) routing.WithPath(state);
            await _stateMachine.GoToStateAsync(routing, Param2 == WithMission ? MissionData : null);
        }
        _stage.Open();
    }

    MissionInitializationData MissionData =>
        new(_player.CurrentMission, _player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey), _player.MainInventory, opponentName: null);
}
