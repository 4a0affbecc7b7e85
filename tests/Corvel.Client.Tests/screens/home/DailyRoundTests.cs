namespace Corvel.Client.Tests.Screens;

/// <summary>What a player finds on the map every day: tasks, a gift, the post.</summary>
public sealed class DailyRoundTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();
    readonly Stage stage = new();

    /// <summary>Buttons that come and go are put in their places when they are drawn.</summary>
    public DailyRoundTests() => World.Current.Picture = stage;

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
        game.Until(() => World.FindObject("Claim") is not null);
        game.Play(1);
        Assert.Equal((700, 150), (Amount("Coins"), Amount("Xp")));
        game.Touch("Claim");
        game.Until(() => !PopupController.IsAnyPopupOpen && !PopupController.TransitionActive);
        game.Play(1);
        Assert.Equal(110, Amount("Diamonds"));
        Assert.Null(World.FindObject("CollectTasks"));

        game.Wait(TimeSpan.FromDays(1));
        game.Play(1);
        Assert.Equal((0, 1), (Amount("DailyTaskPoints"), Progress("Daily_Login")));
        Assert.Equal(0, Progress("Daily_CombatEnded"));
        Assert.Equal(2, Progress("Weekly_Login"));
        game.Touch("CollectTasks");
        game.Play(1);
        Assert.Equal(10, Amount("DailyTaskPoints"));
    }

    [Fact]
    public void ALetterKeepsItsRewardUntilItIsTaken()
    {
        game.Enter();
        Change(() => game.Player.Inbox.Items!.Add(new() { Id = "Mum", Title = "Socks", Rewards = "Currency{Dust(5)}" }));
        game.TouchUntil("Inbox", "InboxNewsState");
        game.Touch("Letter");
        game.GoBack();
        Assert.False(game.Player.Inbox.Items!.Single().IsClaimed);
        game.TouchUntil("Inbox", "InboxNewsState");
        game.Touch("CollectLetters");
        game.Play(1);
        Assert.Equal(5, Amount("Dust"));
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

    int Progress(string id) => game.Player.TaskListModel.TaskModels.Single(task => task.DefinitionId == id).GetProgress(game.Player.MainInventory.AsBlackboard()!);

    void Do(GameEventEntry what) => Change(() => game.Player.EventRuleBrokerModel.EnterGameEventEntries([what]));

    void Change(Action change)
    {
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => change()));
        game.Play(.2);
    }
}
