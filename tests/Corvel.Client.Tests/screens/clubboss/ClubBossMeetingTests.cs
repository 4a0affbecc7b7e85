/*
 * Checks that a team page left open for a day does not lead into a fight with a boss whose day is
 * over. The player and a neighbour use the same service and the same clock, and the neighbour
 * enters the club that the player has founded. After a day the touch on Fight has to lead back to
 * the Town Hall, whether or not the neighbour has called the next boss.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.Client.Tests.Net;
using Corvel.DevTools;
using Neighbour = Corvel.Client.Tests.Net.Neighbour;

/// <summary>The player stands in the Town Hall while a neighbour acts on another device.</summary>
public sealed class ClubBossMeetingTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    ClubController Clubs => game.Bootstrapper.IocContainer.GetRequiredSingleton<ClubController>();

    /// <summary>The page of the team was left open over night. A fight against yesterday's boss would count for nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NoTeamIsSentAgainstYesterdaysBoss(bool neighbourCallsTheNext)
    {
        var service = new GameService(new Game(disableAnalytics: true), new JsonSerializer(), game.Clock) { Documents = ShippedDocuments.Read(), StateOf = Neighbour.StateOf };
        game.Line = new DirectTransport(service);
        game.Start().Enter();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ReachMissionCommand(game.Player, 2, 3));
        var founding = Clubs.CreateClubAsync(game.Player, true, "Lamplighters", "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
        game.Until(() => founding.IsCompleted);
        var agnes = new Neighbour(service, (ManualClock)game.Clock);
        // Comes after the founding, because the id of the club is read from the player's
        // controller.
        agnes.Await(agnes.Clubs.EnterClubAsync(agnes.Player, Clubs.SharedModelId));
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("TownHall", "ClubBossState");
        game.Until(() => Clubs.SharedModel!.Boss is not null);
        game.TouchUntil("Fight", "TeamSelectionState");

        game.Wait(TimeSpan.FromDays(1));
        // In one case a new boss has already replaced the old one, in the other the old one is
        // still in the club but its day is over.
        if (neighbourCallsTheNext) agnes.CallBoss();
        game.Play(1);
        // The page must not close by itself. Only the touch leads back.
        Assert.Equal("TeamSelectionState", game.State);
        game.TouchUntil("Fight", "ClubBossState");
        // The service must not have met a fault on the way either.
        Assert.Empty(service.Faults);
    }
}
