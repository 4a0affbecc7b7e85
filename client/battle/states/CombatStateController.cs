namespace Corvel.States;

/// <summary>Leads from a battle to its results.</summary>
public sealed class CombatStateController : BaseCombatStateController
{
    const string Home = "MetaState";

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        await BattleSceneSetup.InitializeBattleAsync();
    }

    /// <summary>
    /// Each kind of battle has its results on the screen that it was started from. Only a portal that has shut meanwhile takes
    /// nobody in any more: then they show over the town.
    /// </summary>
    public static StateRouting RouteToMissionResults(GameplayMode gameplayMode, bool isPortalShut)
    {
        var route = new StateRouting().WithPath(Home);
        return gameplayMode switch
        {
            GameplayMode.Portal when isPortalShut => route.WithPath("BrenmoorState").WithPath("MissionResultsState"),
            GameplayMode.Portal => route.WithPath("PortalState").WithPath("MissionResultsState"),
            GameplayMode.ClubBoss => route.WithPath("ClubBossState").WithPath("MissionResultsState"),
            GameplayMode.Lab => route.WithPath("MissionResultsState"),
            GameplayMode.Adventure => route.WithPath("AdventureMissionResultsState"),
            _ => route.WithPath("StoryState").WithPath("MissionResultsState"),
        };
    }

    protected override async Task CheckBattleResolvedAsync()
    {
        var mission = Player.CurrentMission;
        if (!mission.IsBattleEnded) return;
        var battle = BattleSceneSetup.Battle!;
        var heroes = battle.BattleTeam.Models;
        var course = new BattleCourse(battle.EnemyGrid.CurrentWaveIndex, [.. heroes.Where(hero => !hero.IsAlive).Select(hero => hero.Id)], heroes.Count(hero => hero.IsFullMana));
        // The battle goes before the results come, but the field that was won or lost stays to be seen. Whoever runs has a menu before it.
        if (IocContainer.GetSingleton<TransitionOverlayManager>() is { } overlay)
            await overlay.CoverAsync(StateChangeType.Exit, "CombatState", "", keepPicture: !PopupController.IsAnyPopupOpen);
        if (mission.IsClubBossGameMode && !Player.IsInClub) await GoToBrenmoorState();
        else await StateMachine.GoToStateAsync(RouteToMissionResults(mission.GameplayMode, Player.Portal?.HasTimerEnded(CommandPipeline.Time) != false), course);
    }

    /// <summary>The boss belongs to a club that the player has left, or was sent away from, amid the battle.</summary>
    async Task GoToBrenmoorState()
    {
        await TellOfLostClubAsync();
        // No results come that would let the purse count again.
        ResourcesHudViewController.OnScreen?.SuppressRebind = false;
        await StateMachine.GoToStateAsync(new StateRouting().WithPath(Home).WithPath("BrenmoorState"));
    }
}
