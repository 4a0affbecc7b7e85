/*
 * Takes an installed game to the boss page by a direct route and checks what a member sees there,
 * and that someone without a club does not get in. The transition and the founding of a club are
 * tasks that advance only while the game is played, so the tests hold on to the task and call
 * game.Until instead of awaiting it. The game must be started and entered before services are
 * asked for, and FoundClub must come before Open wherever the page is to be reached.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.UI.EnragedClubBoss;
using Corvel.UI.EnragingClubBoss;

/// <summary>No door leads to the page of the enraged boss yet; whoever comes there all the same must be in a club.</summary>
public sealed class EnragedClubBossTests : IDisposable
{
    /// <summary>
    /// Serves both as the last step of the route and as the name that game.State reports on
    /// arrival.
    /// </summary>
    const string Page = "EnragedClubBossState";

    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Looked up at each use, because the game is created with the test but started only in its
    /// body.
    /// </summary>
    IocContainer Services => game.Bootstrapper.IocContainer;

    ClubController Clubs => Services.GetRequiredSingleton<ClubController>();

    [Fact]
    public void MembersSeeABossThatNobodyHasFoughtUntilTheyAreSentHome()
    {
        game.Start().EnterQuietly();
        FoundClub();
        Open();
        game.Until(() => game.State == Page);
        var boss = Assert.IsType<EnragedClubBossViewModel>(World.Find<EnragedClubBossViewController>()!.DataContext!.ViewModelInstance);
        // An untouched boss has no name, full health (1) and no damage.
        Assert.Equal(("", FactionColor.L, "0 Dmg", 1f, 0), (boss.BossName, boss.BossFaction, boss.TotalClubDamage, boss.BossNormalizedHealth, boss.ClubLevel));
        // OverkilledTimes is -1 here, not 0, as long as the boss has not been killed even once.
        Assert.Equal((true, false, -1, false), (boss.IsNotKilled, boss.IsKilledOnce, boss.OverkilledTimes, boss.IsOverkilled));
        // Without a best score the text still reads 0 Dmg, so HasBestScore is what tells the two
        // cases apart.
        Assert.Equal((false, "0 Dmg", true, false, 0), (boss.HasBestScore, boss.CurrentBestScore, boss.IsActive, boss.IsInCooldown, boss.CurrentStateEndTime));
        Assert.Equal(Services.GetRequiredSingleton<CommandPipeline>().PublicId, boss.ClientPublicId);

        game.SendHome();
        // Both must hold: the message is open and the page has been left for BrenmoorState.
        game.Until(() => PopupController.IsPopupOpen("MessagePopup") && game.State == "BrenmoorState");
        game.Play(1);
        game.Touch("Close");
        game.Play(5);
        Assert.False(PopupController.IsAnyPopupOpen); // it is told once
        game.AssertIsWell();
    }

    [Fact]
    public void WhoeverHasNoClubIsRefused()
    {
        game.Start().EnterQuietly();
        var opening = Open();
        // Waits for the end without awaiting, since an await would throw here. The failure is then
        // read from the task, whose ToString includes the inner exception.
        game.Until(() => opening.IsCompleted);
        Assert.Contains("before the player belongs to a club", opening.Exception!.ToString(), StringComparison.Ordinal);

        // The club is needed now because Clubs.SharedModel has to be valid: each call below may
        // have just one bad argument, or the wrong check could answer.
        FoundClub();
        var (pipeline, texts) = (Services.GetRequiredSingleton<CommandPipeline>(), Services.GetRequiredSingleton<ILocalizationProvider>());
        Assert.Throws<ArgumentNullException>("commandPipeline", () => new EnragedClubBossViewModel(null!, game.Player, texts, Clubs.SharedModel!, pipeline.PublicId));
        Assert.Throws<ArgumentNullException>("player", () => new EnragedClubBossViewModel(pipeline, null!, texts, Clubs.SharedModel!, pipeline.PublicId));
        Assert.Throws<ArgumentNullException>("localizationProvider", () => new EnragedClubBossViewModel(pipeline, game.Player, null!, Clubs.SharedModel!, pipeline.PublicId));
        Assert.Throws<ArgumentNullException>("clubSharedModel", () => new EnragedClubBossViewModel(pipeline, game.Player, texts, null!, pipeline.PublicId));
        // Assert.Throws wants exactly this type, so an ArgumentNullException would not pass. The
        // message is compared as a whole and therefore carries no parameter name at its end.
        var refusal = Assert.Throws<ArgumentException>(() => new EnragedClubBossViewModel(pipeline, game.Player, texts, Clubs.SharedModel!, Guid.Empty));
        Assert.Equal("clientPublicId can't be empty.", refusal.Message);
    }

    void FoundClub()
    {
        game.OpenMission(3, chapter: 2);
        var founding = Clubs.CreateClubAsync(
            game.Player, true, "Lamplighters", "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
        // CreateClubAsync goes on only while the game is played, so the game is run until the task
        // has ended.
        game.Until(() => founding.IsCompleted);
    }

    /// <summary>
    /// Names the whole way from the root state down. The task is returned so that a caller can look
    /// at its failure.
    /// </summary>
    Task Open() => Services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("BrenmoorState").WithPath(Page));
}
