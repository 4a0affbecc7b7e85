/*
 * Tests what changes from day to day around the map: tasks and their chests, the weekly fair, the
 * season, parcels, letters and news. The tests bring about deeds by commands (Do, Change and Run),
 * let time pass with Wait, and then touch the page as a player would. Wait moves the clock, while
 * the page takes notice during the Play that follows. Tests of the news quit first and put their
 * own newspaper in place, because it is read at a start.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.DevTools;

/// <summary>What a player finds on the map every day: tasks, a gift, the post.</summary>
public sealed class DailyRoundTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();
    /// <summary>
    /// Given to the world as its picture in the constructor.
    /// </summary>
    readonly Stage stage = new();

    /// <summary>Buttons that come and go are put in their places when they are drawn.</summary>
    public DailyRoundTests() => World.Current.Picture = stage;

    /// <summary>
    /// The game goes first, since its world still holds the stage.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void TheDaysWorkIsPaidAndStartsOverWhileThePlayerLooksAtIt()
    {
        game.Enter();
        game.OpenMission(6);
        Do(new GameEventEntry(GameEvent.CombatEnded, 3, "Victory"));
        game.TouchUntil("Tasks", "TaskListState");
        game.Touch("CollectTasks");
        game.UntilSeen("ShopRewards");
        // The coins and points are in the inventory while the card is still open: it reports the
        // pay and does not hold it back.
        Assert.Equal((700, 150), (Amount("Coins"), Amount("Xp")));
        game.Touch("Close");
        // A popup that is closing no longer counts as open, so the transition has to be awaited as
        // well. Otherwise the next touch could be lost.
        game.Until(() => !PopupController.IsAnyPopupOpen && !PopupController.TransitionActive);
        game.Play(1);
        Assert.Equal(110, Amount("Diamonds"));
        Assert.Null(World.FindObject("CollectTasks"));

        // The page stays open over midnight, so it has to exchange the tasks by itself.
        game.Wait(TimeSpan.FromDays(1));
        game.Play(1);
        // The points start again at 0, and the new day already counts as one login.
        Assert.Equal((0, 1), (Amount("DailyTaskPoints"), Progress("Daily_Login")));
        Assert.Equal(0, Progress("Daily_CombatEnded"));
        // The week goes on: its login task keeps yesterday and adds today.
        Assert.Equal(2, Progress("Weekly_Login"));
        game.Touch("CollectTasks");
        game.Play(1);
        // The login alone is finished on the new day, and it brings 10 points.
        Assert.Equal(10, Amount("DailyTaskPoints"));
    }

    /// <summary>No fight is left on the map then.</summary>
    [Fact]
    public void AfterTheLastDiaryTheTasksLeadToTheTown()
    {
        game.Enter();
        // Run plays a moment after each step, so the game can react to one before the next is
        // carried out.
        foreach (var step in PreparedPlayer.AllDone.Steps(game.Player, ShippedContent.Load())) Run(step);
        // The next day brings unfinished tasks, which are the ones that show a "Go" button.
        game.Wait(TimeSpan.FromDays(1));
        game.Play(1);
        game.TouchUntil("Tasks", "TaskListState");
        game.TouchUntil("Go", "BrenmoorState");
    }

    /// <summary>It would lie on the very work that it speaks of.</summary>
    [Fact]
    public void TheNoticeOfWaitingPayDoesNotFollowToTheTasks()
    {
        game.Enter();
        game.OpenMission(6);
        Do(new GameEventEntry(GameEvent.CombatEnded, 3, "Victory"));
        game.TouchUntil("Heroes", "RosterState");
        // Without this the game would remember that it has already checked for waiting pay, and
        // the way back to the map would bring no notice.
        VerticalMenuViewController.ResetTaskNotificationCheck();
        game.Bootstrapper.GoBack();
        var notice = game.Bootstrapper.IocContainer.GetRequiredSingleton<NotificationBehaviour>();
        // Long enough that the notice cannot fade by itself during the test. If it is dark below,
        // the change of page has put it out.
        notice.VisibleDuration = 60;
        var light = notice.Owner.Get<CanvasGroup>()!;
        game.Until(() => light.Alpha == 1);
        game.TouchUntil("Tasks", "TaskListState");
        game.Play(.3);
        Assert.Equal(0, light.Alpha);
    }

    /// <summary>The player sees the points fly and the bar grow first.</summary>
    [Fact]
    public void AChestOpensWhenTheBarHasReachedIt()
    {
        game.Enter();
        game.OpenMission(6);
        Run(new TutorialSetItemAmountCommand(game.Player.MainInventory, "DailyTaskPoints", 10));
        game.TouchUntil("Tasks", "TaskListState");
        var page = (TaskListViewModel)World.Find<TaskListViewController>()!.DataContext!.ViewModelInstance!;
        game.Touch("Tick");
        game.Until(() => Amount("DailyTaskPoints") == 20);
        // The inventory has 20 points at once, but the page still shows 10 and keeps the chest
        // shut until the points have landed.
        Assert.Equal((10, false), (page.TaskPoints, page.SelectedChestList[0].Claimable));
        game.Play(3);
        // Twenty points open the first chest and not yet the second.
        Assert.Equal((20, true, false), (page.TaskPoints, page.SelectedChestList[0].Claimable, page.SelectedChestList[1].Claimable));
    }

    [Fact]
    public void ThePursesCountWhatWasInAChest()
    {
        game.Enter();
        game.OpenMission(6);
        Run(new TutorialSetItemAmountCommand(game.Player.MainInventory, "DailyTaskPoints", 40));
        game.TouchUntil("Tasks", "TaskListState");
        var page = World.Find<TaskListViewController>()!;
        var (coins, purse) = (Amount("Coins"), page.Owner.AllInChildren<PurseBinding>().Single(purse => purse.FixedInputValue == "Coins"));
        // Called directly on the controller for the second chest, which 40 points have opened.
        page.ExecuteClaimChest(new() { ChestModel = ((TaskListViewModel)page.DataContext!.ViewModelInstance!).SelectedChestList[1].ChestModel }).Forget();
        game.Until(() => PopupController.IsPopupOpen("GenericRewards"));
        game.Play(1);
        game.Touch("Claim");
        game.Play(4);
        // If the chest held no coins, the purse would be right without ever counting them, and the
        // comparison below would show nothing.
        Assert.True(Amount("Coins") > coins);
        Assert.Equal(GroupedNumber.Write(Amount("Coins")), purse.Get<Text>()!.Value);
    }

    /// <summary>A card that names only a part would look like a mistake in the sum. What has purses on the page flies there without a card.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 3)]
    [InlineData(60, 4, "GemMatchesCreated")]
    [InlineData(100, 2, "CombatEnded", "GemMatchesCreated")]
    public void OneCardNamesAllThatIsCollectedAtOnce(int points, int kinds, params string[] done)
    {
        game.Enter();
        game.OpenMission(6);
        var inventory = game.Player.MainInventory;
        Run(new TutorialSetItemAmountCommand(inventory, "DailyTaskPoints", points));
        // Chests that the points have already opened are emptied beforehand, so the card can show
        // only what this one touch brings. ToList fixes the choice before the first claim changes
        // what is claimable.
        foreach (var chest in game.Player.TaskListModel.TaskChestModels.Where(chest => chest.IsClaimable(inventory)).ToList())
            Run(new Script(context => chest.ClaimReward(context.ModelService, context.ContentManager, inventory, inventory)));
        foreach (var deed in done) Do(new GameEventEntry(Enum.Parse<GameEvent>(deed), 5, "MatchSize_4"));
        game.TouchUntil("Tasks", "TaskListState");
        // Taken after those chests and before the touch, so the difference is exactly the pay of
        // this touch.
        var before = Count(inventory.Entries);
        game.Touch("CollectTasks");
        // Short enough that things without a card are still in the air when they are looked for.
        game.Play(.3);
        // Stays null if no card has opened, which is what the case with 0 kinds expects.
        var card = World.Find<ShopRewardsPopupController>()?.DataContext!.ViewModelInstance as RewardViewModel;
        Assert.Equal(kinds, card?.InventoryItems.Count ?? 0);
        // Exactly one of the two must happen: either a card names the pay, or it flies to the
        // purses.
        Assert.Equal(card is null, game.Bootstrapper.IocContainer.GetRequiredSingleton<MetaVfxManager>().IsAnythingFlying);
        if (card is null) return;
        // A kind that the player did not own before counts from 0.
        var won = Count(inventory.Entries).Select(now => (now.Key, Amount: now.Value - before.GetValueOrDefault(now.Key)));
        // What became less is left out. For the rest, the card must name the same kinds and sums
        // as the inventory has gained.
        Assert.Equal(won.Where(item => item.Amount > 0).ToDictionary(item => item.Key, item => item.Amount), Count(card.InventoryItems));

        // Task points are left out because the card does not list them. Several entries of one
        // kind are added up, so that it does not matter how the inventory divides them.
        static Dictionary<string, long> Count(IEnumerable<InventoryItem> items) => items.Where(item => item.DefinitionId != "DailyTaskPoints")
            .GroupBy(item => item.DefinitionId).ToDictionary(same => same.Key, same => same.Sum(item => item.Amount));
    }

    /// <summary>Until then a touch on it tells what it holds.</summary>
    [Fact]
    public void AChestOutOfReachOnlySaysWhatItHolds()
    {
        game.Enter();
        game.OpenMission(6);
        game.TouchUntil("Tasks", "TaskListState");
        game.Touch("Milestone");
        // The touch is answered by a tooltip. The check a second later makes sure that no reward
        // card follows it.
        game.Play(.3);
        Assert.True(World.Find<TooltipOverlayViewController>()!.IsTooltipOpen);
        game.Play(1);
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    [Fact]
    public void AllGoalsThatALifesWorkHasReachedArePaidAtOnce()
    {
        game.Enter();
        game.OpenMission(6);
        Do(new GameEventEntry(GameEvent.CombatEnded, 30));
        game.TouchUntil("Tasks", "TaskListState");
        var page = (TaskListViewModel)World.Find<TaskListViewController>()!.DataContext!.ViewModelInstance!;
        World.Find<TaskListViewController>()!.ExecuteSelectTaskListState(new() { State = TaskListViewState.Achievement });
        // Thirty fights reach two goals of the same work at once.
        Assert.Equal(2, page.ReadyCount);
        var before = Amount("Diamonds");
        game.Touch("CollectTasks");
        game.Play(1);
        // One touch pays both, 20 and 40 diamonds, and the next goal of 100 fights takes their
        // place without being ready.
        Assert.Equal((before + 20 + 40, 0), (Amount("Diamonds"), page.ReadyCount));
        Assert.Contains("Finish 100 fights", page.Achievements.Select(goal => goal.Title));
    }

    /// <summary>Whoever opens the fair by a victory finds its games there at once, and a new week brings others.</summary>
    [Fact]
    public void TheFairOpensWithAVictoryAndPaysForEachWeek()
    {
        game.Enter();
        Assert.Empty(game.Player.EventQuestsListModel.EventList);
        game.OpenMission(8, chapter: 2);
        // The games of the week are made in the frames after the victory, so the quest can be
        // fetched only after this.
        game.Play(.2);
        var quest = game.Player.EventQuestsListModel.GetEventQuestModel("Weekly");
        game.TouchUntil("Events", "EventHubState");
        game.Touch("Prize");
        game.Play(1);
        // The prize is for all games together. Before they are done a touch on it opens nothing.
        Assert.False(PopupController.IsAnyPopupOpen);
        // Each game gets its full required progress in one entry, with the tags that its own rule
        // asks for.
        foreach (var task in quest.TaskModels!) Do(new GameEventEntry(task.Definition.RuleEvent, task.RequiredProgress, [.. task.Definition.RuleTags]));
        game.GoBack();
        game.TouchUntil("Events", "EventHubState");
        game.Touch("Prize");
        game.Until(() => World.FindObject("Close") is not null);
        game.Play(1);
        game.Touch("Close");
        game.Until(() => !PopupController.IsAnyPopupOpen && !PopupController.TransitionActive);
        // The prize gives 30 event tokens and one gamer token; the other gamer token was there
        // before.
        Assert.Equal((true, 30, 2), (quest.Claimed, Amount("EventToken"), Amount("GamerToken")));
        game.Touch("CollectFair");
        Assert.True(game.Bootstrapper.IocContainer.GetRequiredSingleton<MetaVfxManager>().IsAnythingFlying);
        game.Play(1);
        // Six games at 15 each make 90, and with the 30 of the prize 120.
        Assert.Equal(120, Amount("EventToken"));

        // A deed from the last moment of the old week must not count in the new one, or a finished
        // game could be waiting there.
        Do(new GameEventEntry(GameEvent.LevelUp, 1));
        game.Wait(TimeSpan.FromDays(7));
        game.Play(1);
        Assert.All(quest.TaskModels!, task => Assert.False(task.Claimed));
        Assert.Null(World.FindObject("CollectFair"));
    }

    /// <summary>A festival's tasks can also be reached from its own page: nobody has to touch every way to them.</summary>
    [Fact]
    public void TheFairHasNoSignForWhatWasSeenThere()
    {
        game.Enter();
        game.OpenMission(8, chapter: 2);
        var now = game.Clock.GetUtcNow();
        // The festival of the next year surely lies ahead of the game's clock, whatever day the
        // test begins on.
        var start = ShippedContent.Load().GetEventData().GetTokenEventWithId($"LanternNight{now.Year + 1}_Tokens").StartDate;
        game.Wait(DateTimeOffset.FromUnixTimeMilliseconds(start).AddHours(1) - now);
        game.Play(1);
        var badges = game.Bootstrapper.IocContainer.GetRequiredSingleton<CorvelHudNotificationHelper>();
        game.TouchUntil("Events", "EventHubState");
        Assert.True(badges.ShouldShowEventHubNotificationIcon());
        game.TouchUntil("Festival", "TokenEventState");
        // Opening the festival's page from the fair is enough to clear the sign, even though its
        // tasks were not visited in any other way.
        Assert.False(badges.ShouldShowEventHubNotificationIcon());
    }

    /// <summary>Without the prize the windmills fly to their purse. With it, a card that names only the prize would look like a mistake in the sum.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(6, "EventToken 120", "GamerToken 1")]
    public void OneCardNamesAllThatTheFairGivesAtOnce(int done, params string[] named)
    {
        game.Enter();
        game.OpenMission(8, chapter: 2);
        game.Play(.2);
        var quest = game.Player.EventQuestsListModel.GetEventQuestModel("Weekly");
        // Five of the six games leave the prize closed, the sixth opens it.
        foreach (var task in quest.TaskModels!.Take(done)) Do(new GameEventEntry(task.Definition.RuleEvent, task.RequiredProgress, [.. task.Definition.RuleTags]));
        game.TouchUntil("Events", "EventHubState");
        game.Touch("CollectFair");
        game.Play(.3);
        var card = World.Find<ShopRewardsPopupController>()?.DataContext!.ViewModelInstance as RewardViewModel;
        // Without a card the list of names is empty, which matches the first case, where no names
        // are given.
        Assert.Equal(named, card?.InventoryItems.Select(item => $"{item.DefinitionId} {item.Amount}") ?? []);
        // Five games pay 5 x 15 = 75. Six pay 90 and the prize 30, together 120, and the same
        // touch claims the prize.
        Assert.Equal((done == 6, done == 6 ? 120 : 75), (quest.Claimed, Amount("EventToken")));
    }

    [Fact]
    public void TheFairCountsADayThatBeginsBeforeThePlayersEyes()
    {
        game.Enter();
        game.OpenMission(8, chapter: 2);
        game.Play(.2);
        var quest = game.Player.EventQuestsListModel.GetEventQuestModel("Weekly");
        // It has other games each week.
        for (var week = 0; week < 50 && FindDays() is null; week++)
        {
            game.Wait(TimeSpan.FromDays(7));
            game.Play(.2);
        }
        game.TouchUntil("Events", "EventHubState");
        game.Wait(TimeSpan.FromDays(1));
        game.Play(1);
        // Asked for again after the day has changed, so the expected text has the new progress in
        // it.
        var progress = $"{FindDays()!.GetProgress(game.Player.MainInventory.AsBlackboard())}/{FindDays()!.RequiredProgress}";
        Assert.Contains(World.Find<EventHubViewController>()!.Owner.AllInChildren<Text>(), text => text.Value == progress);

        // Searches the quest's present list at each call, because a new week brings other games.
        EventTaskModel? FindDays() => quest.TaskModels!.Find(task => task.Definition.RuleEvent == GameEvent.DailyLogin);
    }

    /// <summary>The player looks at the season all the time: five days open the golden side, and the end of the month takes everything back.</summary>
    [Fact]
    public void DaysInARowOpenTheGoldenSideOfTheSeason()
    {
        game.Enter();
        game.OpenMission(8);
        Run(new TutorialSetItemAmountCommand(game.Player.MainInventory, "BattlePassTicket", 60));
        game.TouchUntil("Ticket", "BattlepassState");
        // Today is the first day and the loop adds four more. The check at the head of each round
        // shows that the golden side is still closed on days one to four.
        for (var day = 1; day < 5; day++)
        {
            Assert.False(game.Player.BattlepassModel.IsPremiumRewardUnlocked("Season"));
            game.Wait(TimeSpan.FromDays(1));
            game.Play(.5);
        }
        game.Touch("CollectSeason");
        game.Play(1);
        Assert.Equal((700, 120), (Amount("Coins"), Amount("Diamonds")));

        // Thirty-one days reach beyond the end of any month, so the season has changed whatever
        // the date was.
        game.Wait(TimeSpan.FromDays(31));
        game.Play(.5);
        Assert.False(game.Player.BattlepassModel.IsPremiumRewardUnlocked("Season"));
        Assert.Equal(0, Amount("BattlePassTicket"));
        // Nothing from the old season is sent on by post.
        Assert.DoesNotContain(game.Player.Inbox.Items!, letter => letter.Id.StartsWith("Battlepass.Season", StringComparison.Ordinal));
    }

    /// <summary>One button stands for all parcels: whoever leaves one wrapped finds the next one there.</summary>
    [Fact]
    public void EachParcelIsUnwrappedOnce()
    {
        game.Enter();
        game.OpenMission(1, chapter: 3);
        game.Play(1);
        var (coins, diamonds) = (Amount("Coins"), Amount("Diamonds"));
        Open("Gift", "GiftPopup");
        // Left without claiming: the same parcel must still be there, so three more rounds are
        // needed to unwrap all three.
        game.GoBack();
        foreach (var _ in (int[])[1, 2, 3])
        {
            Open("Gift", "GiftPopup");
            Open("Claim", "ShopRewards");
            game.GoBack();
        }
        // Three parcels bring 300 coins and 130 diamonds. If the one left wrapped had been lost or
        // paid twice, the sum would differ.
        Assert.Equal((coins + 300, diamonds + 60 + 70), (Amount("Coins"), Amount("Diamonds")));
        Assert.Null(World.FindObject("Gift"));

        void Open(string name, string popup)
        {
            game.Touch(name);
            game.UntilSeen(popup);
        }
    }

    [Fact]
    public void ALetterKeepsItsRewardUntilItIsTaken()
    {
        game.Enter();
        Change(() => game.Player.Inbox.Items!.AddRange([new() { Id = "Dad", Rewards = "Currency{Dust(3)}" }, new() { Id = "Mum", Title = "Socks", Rewards = "Currency{Dust(5)}" }]));
        game.TouchUntil("Inbox", "InboxNewsState");
        game.GoBack();
        // Opening the post and leaving it again takes nothing out of the letters.
        Assert.All(game.Player.Inbox.Items!, letter => Assert.False(letter.IsClaimed));
        game.TouchUntil("Inbox", "InboxNewsState");
        game.Touch("Collect");
        game.UntilSeen("ShopRewards");
        // The first button belongs to the letter that was added last, the one with 5.
        Assert.Equal(5, Amount("Dust"));
        game.GoBack();
        game.Touch("CollectLetters");
        game.Play(1);
        // The common button takes what is left, 3, and does not pay the 5 again.
        Assert.Equal(8, Amount("Dust"));
        Assert.Equal("Dad", ((InboxNewsViewModel)World.Find<InboxNewsViewController>()!.DataContext!.ViewModelInstance!).OpenLetterId);
    }

    [Theory]
    [InlineData("<link=https://brenmoor.example/fete>Everything about the fete is on the notice board</link>", true)]
    [InlineData("Nothing about the fete is on the notice board of Brenmoor", false)]
    public void ATouchOnALetterOpensItsLinkOrFoldsIt(string message, bool isLink)
    {
        var visited = new List<string>();
        // Addresses are written into a list instead of being opened, so the test can see which
        // ones were visited.
        World.Current.OpenWebPage = visited.Add;
        game.Enter();
        Change(() => game.Player.Inbox.Items!.Add(new() { Id = "Mum", Message = message }));
        game.TouchUntil("Inbox", "InboxNewsState");
        game.Touch("Message");
        game.Play(.5);
        Assert.Equal(isLink ? ["https://brenmoor.example/fete"] : [], visited);
        // A link leaves the letter open, while a touch on plain text folds it, and its message
        // disappears from the page.
        Assert.Equal(isLink, World.FindObject("Message") is not null);
    }

    /// <summary>At eight, as the post office says, wherever the player is.</summary>
    [Fact]
    public void ThePostComesWhileThePlayerIsThere()
    {
        game.Enter();
        Assert.Empty(game.Player.Inbox.Items!);
        Change(() => game.Player.Inbox.Items!.Add(new() { Id = "Mum" }));
        game.TouchUntil("Inbox", "InboxNewsState");
        var now = game.Clock.GetLocalNow().DateTime;
        // The time from now until one minute past eight on the next day. At 15:00, for example,
        // that is 17 hours and one minute.
        game.Wait(now.Date.AddDays(1).AddHours(8) - now + TimeSpan.FromMinutes(1));
        game.Play(1);
        Assert.Contains(game.Player.Inbox.Items!, letter => letter.Id == "Welcome");
        var counter = World.Find<InboxNewsViewController>()!;
        // It is not enough that the letter is in the inbox: the open page must also have written
        // its new subtitle.
        Assert.Contains(((InboxNewsViewModel)counter.DataContext!.ViewModelInstance!).Subtitle, counter.Owner.AllInChildren<Text>().Select(text => text.Value));
    }

    [Fact]
    public void NewsComeAndGoWithTheDayWhileThePlayerReads()
    {
        game.Quit();
        var soon = game.Clock.GetUtcNow().AddHours(1).ToUnixTimeMilliseconds();
        // With two dollar signs only doubled braces insert a value, so the single braces of the
        // JSON stay as they are. One article ends at the very moment the other begins.
        game.Install("content/NewsItem/en-US/news.json", $$"""[{"Id": "Jam", "Title": "Jam", "DisplayFrom": 0, "DisplayTo": {{soon}}}, {"Id": "Pie", "Title": "Pie", "DisplayFrom": {{soon}}, "DisplayTo": 9999999999999}]""");
        game.Start().Enter();
        game.TouchUntil("Inbox", "InboxNewsState");
        Assert.Equal(["Jam"], Titles());
        game.Touch("Picture");
        game.Wait(TimeSpan.FromDays(1));
        game.Play(1);
        // A day later that moment has passed, and the list has changed without the page being
        // left.
        Assert.Equal(["Pie"], Titles());
        // The open article has gone with its day, so one step back already leaves the post.
        game.GoBack();
        Assert.Equal("StoryState", game.State);

        static IEnumerable<string> Titles() => World.Find<InboxNewsViewController>()!.Owner.AllInChildren<DataContext>().Select(row => row.ViewModelInstance).OfType<NewsViewModel>().Select(news => news.Title);
    }

    [Fact]
    public void AGiftOfTheNewsThatIsTakenTooLateIsRefusedKindly()
    {
        game.Quit();
        var now = game.Clock.GetUtcNow();
        game.Install("content/NewsItem/en-US/news.json", $$"""[{"Id": "Jam", "Title": "Jam", "DisplayFrom": 0, "DisplayTo": {{now.AddHours(1).ToUnixTimeMilliseconds()}}, "Rewards": "Currency{Dust(3)}"}]""");
        game.Start().Enter();
        game.TouchUntil("Inbox", "InboxNewsState");
        game.Touch("Picture");
        game.Play(.5);
        // The article ends after one hour. Two hours pass with no frame in between, so the button
        // is still there to be touched.
        game.Wait(TimeSpan.FromHours(2));
        game.Touch("Take");
        game.Play(1);
        Assert.False(PopupController.IsAnyPopupOpen);
        Assert.Null(World.FindObject("Take"));
        // The refusal is silent: no popup, no button any more, and nothing paid.
        Assert.Equal(0, Amount("Dust"));
    }

    [Fact]
    public void NewsOfAPlaceThatIsStillClosedSayWhatOpensIt()
    {
        game.Quit();
        game.Install("content/NewsItem/en-US/news.json", """[{"Id": "Jam", "Title": "Jam", "DisplayFrom": 0, "DisplayTo": 9999999999999, "ExternalLinkText": "To the fair", "ExternalLinkUrl": "brenmoor://game/Fair"}]""");
        game.Start().Enter();
        game.TouchUntil("Inbox", "InboxNewsState");
        game.Touch("Picture");
        game.Play(.5);
        // The link looks switched off but can still be touched, and that touch must not leave the
        // page.
        Assert.True(World.FindObject("Link")!.Get<Button>()!.LooksOff);
        game.Touch("Link");
        game.Play(1);
        Assert.Equal("InboxNewsState", game.State);
        game.Touch("Close");
        game.Play(1);

        game.OpenMission(1, chapter: 3);
        game.GoBack();
        game.Touch("Picture");
        game.Play(.5);
        // Once the fair is open, the same link leads there.
        game.TouchUntil("Link", "EventHubState");
    }

    [Fact]
    public void NewsAreReadOnceAndTheWayBackFoldsThemBeforeItLeavesThePost()
    {
        game.Quit();
        game.Install("content/NewsItem/en-US/news.json", """[{"Id": "Jam", "Title": "Jam", "DisplayFrom": 0, "DisplayTo": 9999999999999}]""");
        game.Start();
        // Set again after this start, because the test uses the start page before it enters the
        // game.
        World.Current.Picture = stage;
        // The pattern fails as long as there is no newspaper or it is still loading, so the button
        // is not touched too early.
        game.Until(() => game.State == "MainState" && game.Bootstrapper.IocContainer.GetSingleton<NewsPaper>() is { IsLoaded: true });
        game.Touch("OpenNews");
        game.UntilSeen("News");
        game.Play(1);
        game.Touch("Close");
        game.Enter();
        // The article was read before the game was entered, and it still counts as seen for this
        // player.
        Assert.True(game.Player.Seen.IsSeen("Jam", SeenItemType.News));

        game.TouchUntil("Inbox", "InboxNewsState");
        game.Touch("Picture");
        game.Play(.5);
        // The first step back folds the open article, and the second one leaves the post.
        game.GoBack();
        Assert.Equal("InboxNewsState", game.State);
        game.GoBack();
        Assert.Equal("StoryState", game.State);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("[{\"Id\": 3, \"DisplayFrom\": \"today\"}]")]
    public void ANewspaperThatCannotBeReadKeepsNobodyFromPlaying(string news)
    {
        game.Quit();
        game.Change("NewsItem", news);
        game.Start().Enter();
        Assert.Equal("StoryState", game.State);
    }

    long Amount(string id) => game.Player.MainInventory.GetAmountWithDefinitionId(id);

    /// <summary>
    /// Single throws if the task is missing or there twice, so a wrong id fails the test instead of
    /// reading as 0.
    /// </summary>
    int Progress(string id) => game.Player.TaskListModel.TaskModels.Single(task => task.DefinitionId == id).GetProgress(game.Player.MainInventory.AsBlackboard());

    void Do(GameEventEntry what) => Change(() => game.Player.EventRuleBrokerModel.EnterGameEventEntries([what]));

    /// <summary>
    /// Wrapped in a command, so that even a change made by hand goes through the same pipeline as
    /// those of the game.
    /// </summary>
    void Change(Action change) => Run(new Script(_ => change()));

    void Run(IModelCommand command)
    {
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
        // Gives the screens a moment to react, so tests can touch or read them right after a
        // change.
        game.Play(.2);
    }
}
