/*
 * Pins the path of states that leads from a finished battle to its results in five game modes,
 * compared as one string of names joined by spaces. Only the third case shuts the portal; the
 * others leave isPortalShut at false.
 */
namespace Corvel.Client.Tests.Battle;

public sealed class BattleResultsRouteTests
{
    [Theory]
    [InlineData(GameplayMode.Story, "MetaState StoryState MissionResultsState")]
    [InlineData(GameplayMode.Portal, "MetaState PortalState MissionResultsState")]
    [InlineData(GameplayMode.Portal, "MetaState BrenmoorState MissionResultsState", true)]
    [InlineData(GameplayMode.ClubBoss, "MetaState ClubBossState MissionResultsState")]
    [InlineData(GameplayMode.Lab, "MetaState MissionResultsState")]
    [InlineData(GameplayMode.Adventure, "MetaState AdventureMissionResultsState")]
    public void EachKindOfBattleHasItsResults(GameplayMode mode, string path, bool isPortalShut = false) =>
        Assert.Equal(path, string.Join(' ', CombatStateController.RouteToMissionResults(mode, isPortalShut).RoutePath));
}
