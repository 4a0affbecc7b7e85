/*
 * Plays the club boss from the founding of a club through fights and the change of day to the
 * reward and the next tier. FoundClub prepares the club and opens the Town Hall, EnterFight and
 * Fight go into battle, and Reopen restarts the game to see what was kept. Days pass by moving the
 * game's clock, after which the tests wait for a page or a state. Page reads what the Town Hall
 * shows, while Club and Me read the model behind it.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;

/// <summary>A club of one and its boss, without a game service: three fights, the end of the day, and what it brings.</summary>
public sealed class ClubBossDayTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    ClubController Clubs => game.Bootstrapper.IocContainer.GetRequiredSingleton<ClubController>();

    ClubSharedModel Club => Clubs.SharedModel!;

    /// <summary>
    /// Holds only while exactly one member takes part. The ranking test, which adds neighbours,
    /// does not use it.
    /// </summary>
    ClubBossParticipant Me => Club.Boss!.Participants.Single();

    static ClubBossViewModel Lobby => (ClubBossViewModel)World.Find<ClubBossViewController>()!.DataContext!.ViewModelInstance!;

    /// <summary>
    /// Gives an empty text while another view model is bound, so a wait can go on asking. The Town
    /// Hall itself has to be on the screen.
    /// </summary>
    string Page => World.Find<ClubBossViewController>()!.DataContext!.ViewModelInstance is ClubBossViewModel page ? page.ViewState.ToString() : "";

    [Fact]
    public void ThreeFightsBringDownTheTownHallAndTheNextDayPays()
    {
        FoundClub();
        Assert.Equal((30_000, "MainView"), (Club.Boss!.Status!.Health, Page));
        // To choose a team is no fight yet.
        game.TouchUntil("Fight", "TeamSelectionState");
        game.GoBack();
        game.Until(() => game.State == "ClubBossState");
        Assert.True(Lobby.NobodyHasFought);

        Fight();
        Assert.False(Lobby.NobodyHasFought);
        // More than a third of the 30,000 in one fight, so that three of them are enough.
        Assert.True(Me.TotalDamage > 10_000, $"{Me.TotalDamage}");
        // The club gets the damage of a fight that is over, also when its results are never seen.
        EnterFight();
        game.Touch("Start");
        game.Until(() => World.Find<BattleSceneSetup>()!.HasBattleEnded);
        Reopen();
        // The fight cut off after its end counts as the second one and no longer holds the player
        // in battle. The boss is already down, so the third fight is against a beaten one.
        Assert.Equal((2, false, true), (Me.BattleCount, Me.IsInBattle, Club.Boss!.IsDefeated));
        OpenTownHall();
        Assert.Equal("Tier 1. It fell today: your reward is safe.", Lobby.BossTier);
        // Whoever closes the game amid a fight has had that try.
        EnterFight();
        // The try is counted on entering, before Start is touched, so closing the game here does
        // not give it back.
        game.Until(() => Me.BattleCount == 3);
        Reopen();
        Assert.Equal(3, Me.BattleCount);
        OpenTownHall();
        // The three tries are used up, so this touch has to end in a message and not in the choice
        // of a team.
        game.Touch("Fight");
        game.Until(() => PopupController.IsPopupOpen("MessagePopup"));
        game.GoBack();

        var diamonds = Diamonds;
        game.Wait(TimeSpan.FromDays(1));
        game.Until(() => Page == "BossRewards");
        // The game is closed with the reward still unclaimed, and it has to be offered again after
        // the restart.
        game.Quit();
        game.Start().Enter();
        OpenTownHall();
        game.Until(() => Page == "BossRewards");
        game.Play(1);
        game.Touch("Claim");
        game.Until(() => Diamonds > diamonds);
        Assert.Equal(11, Diamonds - diamonds); // rank A is paid three tiers up
        // Whoever turns round while the club climbs sees it at the next visit.
        game.Until(() => Page == "BossProgression");
        game.TouchUntil("Back", "BrenmoorState");
        game.TouchUntil("TownHall", "ClubBossState");
        game.Until(() => Page == "BossProgressionVictory");
        // The defeat has led to tier 2, with a boss of its own and 54,000 health where the first
        // had 30,000.
        Assert.Equal((2, "TheNightMail", 54_000), (Club.BossTier, Club.Boss!.BossDefinition!.Id, Club.Boss.Status!.Health));
        game.Play(1);
        game.Touch("Accept");
        game.Until(() => Page == "MainView");
        game.TouchUntil("Back", "BrenmoorState");
        game.AssertIsWell();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTownSaysThatPayWaitsAndLeavesABossAloneThatNobodyFought(bool isFought)
    {
        FoundClub();
        if (isFought) Fight();
        Reopen();
        game.TouchUntil("Town", "BrenmoorState");
        // The id tells one boss from the next, even where tier and definition are the same.
        var last = Club.Boss!.Status!.Id;
        game.Wait(TimeSpan.FromDays(1));
        game.Play(5);

        var hasNews = World.FindObject("TownHall")!.AllInChildren<Image>().Exists(image => image.Owner.Name == "News");
        // After a fight the town has called a new boss and shows the news. Without one the old
        // boss stays, and nothing is announced.
        Assert.Equal((isFought, isFought), (Club.Boss.Status.Id != last, hasNews));
    }

    /// <summary>Whoever has called the next one while it rested has heard already how the last one ended.</summary>
    [Fact]
    public void ABossThatGetsUpIsNoNews()
    {
        FoundClub();
        // 24 and 38.5 hours make 62.5, which is half past two at night for a clock that starts at
        // noon. The next boss is called while it rests, and two hours later it is active without a
        // second report.
        game.Wait(TimeSpan.FromHours(24));
        game.Play(5);
        game.Wait(TimeSpan.FromHours(38.5)); // half past two at night
        game.Until(() => Page == "BossProgressionDefeat");
        game.Play(1);
        game.Touch("Accept");
        game.Until(() => Page == "MainView");
        game.Wait(TimeSpan.FromHours(2));
        game.Play(5);
        Assert.Equal(("MainView", BossTimerState.Active), (Page, Club.Boss!.BossTimer!.CurrentState(game.Clock.GetUtcNow().ToUnixTimeMilliseconds())));
    }

    [Fact]
    public void WhoeverBringsTheBossDownIsTold()
    {
        FoundClub();
        // At level 20 the other test needs two fights for this boss. At level 40 one has to do, or
        // the results would have no fall to tell of.
        TrainHeroes(40);
        EnterFight();
        game.TouchUntil("Start", "MissionResultsState");
        game.Play(1);
        Assert.Equal("It's Down!", World.FindObject("Heading")!.Get<Text>()!.Value);
    }

    [Fact]
    public void TheRankingBeginsWithTheBestEachTime()
    {
        FoundClub();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
        {
            // Nineteen neighbours with damage from 1 to 19 make a list that can be scrolled.
            for (var number = 1; number < 20; number++)
            {
                var neighbour = new Guid(number, 0, 0, new byte[8]);
                Club.Boss!.StartBattle(neighbour);
                Club.Boss.EndBattle(neighbour, 1, number, null);
            }
        }));
        Show(ClubBossViewState.BossRanking);
        var ranking = World.FindObject("List")!.Get<ScrollView>()!;
        // Half way down, so that a list which merely kept its place would be noticed on the second
        // visit.
        ranking.NormalizedPosition = new(0, .5f);
        Show(ClubBossViewState.MainView);
        Show(ClubBossViewState.BossRanking);
        Assert.Equal(1, ranking.NormalizedPosition.Y);

        void Show(ClubBossViewState page)
        {
            World.Find<ClubBossViewController>()!.OnChangeClubBossViewState(new() { TargetState = page });
            game.Play(.5);
        }
    }

    /// <summary>No results let go of the purse there.</summary>
    [Fact]
    public void WhoeverLosesTheClubAmidAFightStandsInTheTown()
    {
        FoundClub();
        TrainHeroes(40);
        EnterFight();
        // The club is left after the fight has been entered but before it starts. The player stays
        // in the fight, and its end leads to the town and not to the results.
        var leaving = Clubs.LeaveClubAsync(game.Player, game.Player.ClubId);
        game.Until(() => leaving.IsCompleted);
        game.Play(1);
        Assert.Equal("CombatState", game.State);
        game.TouchUntil("Start", "BrenmoorState");
        Assert.Null(World.Find<BattleSceneSetup>());
        Assert.False(ResourcesHudViewController.OnScreen!.SuppressRebind);
        game.AssertIsWell();
    }

    /// <summary>For a moment the player has no club any more, and the device still holds it.</summary>
    [Fact]
    public void NobodyCallsABossForAClubThatTheyLeave()
    {
        FoundClub();
        // The town calls the next boss only after one that was fought. Without this fight there
        // would be no call to prevent.
        Fight();
        game.GoBack();
        game.Until(() => game.State == "BrenmoorState");
        var leaving = Clubs.LeaveClubAsync(game.Player, game.Player.ClubId);
        // The leaving is not waited for first, so the day changes while it may still be under way.
        game.Wait(TimeSpan.FromDays(1));
        game.Until(() => leaving.IsCompleted);
        game.Play(5);
        game.AssertIsWell();
    }

    [Fact]
    public void WhoeverIsSentHomeFromTheTownHallStandsInTheTown()
    {
        FoundClub();
        game.SendHome();
        game.Until(() => PopupController.IsPopupOpen("MessagePopup"));
        game.Play(1);
        game.Touch("Close");
        game.Until(() => game.State == "BrenmoorState");
    }

    /// <summary>Whoever would rather not comes back to the town.</summary>
    [Fact]
    public void WhoeverHasNoClubCanFoundOne()
    {
        FoundClub();
        var leaving = Clubs.LeaveClubAsync(game.Player, game.Player.ClubId);
        // Losing the club while in the Town Hall leads to the club rooms, where the player can
        // found one or decline.
        game.Until(() => leaving.IsCompleted && game.State == "ClubState");
        game.Play(2);
        game.Touch("NotNow");
        game.Play(1);
        game.TouchUntil("Back", "BrenmoorState");
    }

    long Diamonds => game.Player.MainInventory.GetAmountWithDefinitionId("Diamonds");

    /// <summary>
    /// Starts the game and returns with the Town Hall open and the boss present. Level 20 is what
    /// the numbers of the long test rest on: two fights for 30,000 health.
    /// </summary>
    void FoundClub()
    {
        game.Start().Enter();
        game.OpenMission(3, chapter: 2);
        TrainHeroes(20);
        var founding = Clubs.CreateClubAsync(game.Player, true, "Lamplighters", "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
        game.Until(() => founding.IsCompleted);
        OpenTownHall();
        game.Until(() => Club.Boss is not null);
    }

    void Reopen()
    {
        game.Quit();
        game.Start().Enter();
        // Club reads the model without asking whether it is there, so the wait belongs before any
        // check that follows.
        game.Until(() => Clubs.SharedModel is not null);
        // Whoever was beaten finds a parcel.
        if (PopupController.IsAnyPopupOpen) game.GoBack();
    }

    void OpenTownHall()
    {
        game.TouchUntil("Town", "BrenmoorState");
        game.TouchUntil("TownHall", "ClubBossState");
    }

    /// <summary>
    /// Both buttons are named Fight: the first opens the choice of a team, the second enters the
    /// battle. It returns when the scene takes input, with Start still untouched.
    /// </summary>
    void EnterFight()
    {
        game.TouchUntil("Fight", "TeamSelectionState");
        game.TouchUntil("Fight", "CombatState");
        game.Until(() => World.Find<BattleSceneSetup>() is { InputLocked: false });
    }

    void Fight()
    {
        EnterFight();
        game.TouchUntil("Start", "MissionResultsState");
        // The club has to hear of the end before the results are left, or damage and tries could
        // be read too early.
        game.Until(() => !Me.IsInBattle);
        game.TouchUntil("Leave", "ClubBossState");
    }

    /// <summary>
    /// Sets the level by a command for all characters at once, without paying for it.
    /// </summary>
    void TrainHeroes(int level) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
    {
        foreach (var hero in game.Player.MainInventory.Characters)
            hero.SetLevelAndUpdateCharacterNonSerializedFields(level, game.Player.CreateCharacterUpgradeProvider(context.ContentManager));
    }));
}
