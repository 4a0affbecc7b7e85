/*
 * Plays the town's errand board through a whole installed game, by touching named buttons and by
 * setting model values directly. The long test sends a hero off, quits, lets an hour pass, starts
 * again and collects the pay. Two shorter ones check the board's countdown and the text about the
 * next thanks. Each test enters the game first; those that use the board then set the chapter and
 * open it, since the buttons and texts they look for belong to that screen.
 */
namespace Corvel.Client.Tests.Screens;

/// <summary>Somebody leaves for an errand, the game is closed, and the pay is fetched later.</summary>
public sealed class ErrandTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    /// <summary>
    /// Looks slot 0 up on each use, so that a check after the restart reads the quest the game has
    /// then and not one kept from before.
    /// </summary>
    ITimedQuest? Errand => game.Player.BulletinBoardModel.Quests[0];

    public void Dispose() => game.Dispose();

    [Fact]
    public void AnErrandGoesOnWhileTheGameIsClosed()
    {
        game.Enter();
        Change(player => player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 3);
        OpenBoard();
        Change(player => player.BulletinBoardModel.SetQuestAt(
            0, new(new QuestCharacterSelectionRequirements([FactionColor.R], [Rarity.Good]), "Errand_1_Dust", 1, 1, 0)));
        game.Play(.2);
        TouchIn("A ladder for the church clock", "Send");
        game.UntilSeen("BulletinBoardDispatch");
        // Nobody has been chosen yet, so this first touch must bring a message and not a
        // departure.
        game.Touch("Dispatch");
        game.UntilSeen("MessagePopup");
        game.GoBack();
        // Whoever has more stars than the errand wants stays for another one.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ReceiveItemsCommand(game.Player, "Character{Hero_SibAshdown(1)[rarity:Excellent]}"));
        // The game picks the hero itself here. The errand asks for one of faction R and rarity
        // Good, so the check below expects Tolliver and not the Excellent hero just received.
        game.Touch("ForMe");
        game.Touch("Dispatch");
        game.Play(1);
        Assert.Equal(("Hero_BramTolliver", QuestState.Active), (Errand!.SelectedCharacters.Single().CharacterId, Errand.QuestState));

        game.Quit();
        game.Wait(TimeSpan.FromHours(1));
        game.Start().Enter();
        // Read after the restart and before collecting, so that the difference of 3 below is the
        // errand's pay and nothing earned earlier.
        var dust = Dust;
        OpenBoard();
        game.Touch("Collect");
        game.UntilSeen("GenericRewards");
        game.Touch("Claim");
        game.Until(() => !PopupController.IsAnyPopupOpen);
        // An emptied slot and a quest without heroes both pass: for a null errand the comparison
        // with true gives false.
        Assert.Equal((dust + 3, false), (Dust, Errand?.SelectedCharacters.Any() == true));
        game.AssertIsWell();
    }

    [Fact]
    public void TheBoardTellsWhenThereIsSomethingNewToRead()
    {
        game.Enter();
        Change(player => player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 3);
        OpenBoard();
        // The quest refresh is set 3.5 hours ahead and the full one 11.5. While no slot is empty
        // the clock counts to the full refresh, so it begins with 11h; once slot 0 is on cooldown,
        // the nearer refresh counts and it begins with 3h. The half hours keep the few moments
        // played from changing the hour shown.
        var (board, now) = ((BulletinBoardModel)game.Player.BulletinBoardModel, game.Clock.GetUtcNow());
        (board.NextQuestRefreshTimestamp, board.NextFullRefreshTimestamp) = (now.AddHours(3.5).ToUnixTimeMilliseconds(), now.AddHours(11.5).ToUnixTimeMilliseconds());
        Assert.StartsWith("New in 11h", ReadClock());
        // Somebody was paid, and the place of that note is empty.
        Change(_ => ((BulletinBoardQuest)Errand!).SetOnCooldown());
        Assert.StartsWith("New in 3h", ReadClock());

        string ReadClock()
        {
            // Binds the open board again, since the test has changed the model behind it, and
            // plays on a little before the text is read.
            World.Find<BulletinBoardViewController>()!.Bind();
            game.Play(1.5);
            return World.FindObject("Next")!.AllInChildren<Text>().Single().Value;
        }
    }

    /// <summary>Until the player travels on, the chapter's last mission is still the current one.</summary>
    [Fact]
    public void AfterAChapterTheNextThanksWaitInAnother()
    {
        game.Enter();
        Change(player =>
        {
            var story = player.StoryProgressModel.DefaultDifficultyProgress;
            (story.CurrentChapterNumber, story.CurrentMissionNumber, story.ChapterIsCompleted) = (2, 8, true);
        });
        var services = game.Bootstrapper.IocContainer;
        var page = new BulletinBoardLevelInfoPopupViewModel(
            game.Player, services.GetRequiredSingleton<ILocalizationProvider>(), services.GetRequiredSingleton<ICommandPipeline>().ContentManager!, boardLevel: 1);
        // Chapter 2 is completed though still current, so the answer has to name chapter 3.
        Assert.Equal("Next thanks: chapter 3, mission 3.", page.ChapterProgressLocalization);
    }

    long Dust => game.Player.MainInventory.GetAmountWithDefinitionId("Dust");

    void OpenBoard()
    {
        // Waits for the switch to end as well as for the state's name, then plays on for a moment
        // before anything is touched.
        var change = game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().SwitchAsync("BulletinBoardState");
        game.Until(() => change.IsCompleted && game.State == "BulletinBoardState");
        game.Play(1);
    }

    void TouchIn(string errand, string button)
    {
        // Touches go by object name, so the button in the row of slot 0 is renamed to the errand's
        // text first. That text is just a label: the row is found by its slot, whatever the caller
        // passes.
        World.FindAll<DataContext>().Single(row => row.ViewModelInstance is BoardQuestViewModel { QuestSlot: 0 })
            .Owner.AllInChildren<Button>().Single(found => found.Owner.Name == button).Owner.Name = errand;
        game.Touch(errand);
    }

    void Change(Action<PlayerModel> change)
    {
        // The change runs inside a command and not beside the pipeline. An open board is bound
        // again afterwards; with no board there, that step is skipped.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => change(game.Player)));
        World.Find<BulletinBoardViewController>()?.Bind();
    }
}
