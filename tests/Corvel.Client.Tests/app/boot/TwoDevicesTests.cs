namespace Corvel.Client.Tests.App.Boot;

/// <summary>Marta has come as far as mission 5 on one device, and begins on another one.</summary>
public sealed class TwoDevicesTests : IDisposable
{
    readonly InstalledGame first = new() { Prepare = Begin }, second = new() { Prepare = Begin };
    readonly GameService service;
    readonly DirectTransport line;

    public TwoDevicesTests()
    {
        service = new(new Game(disableAnalytics: true), new JsonSerializer(), first.Clock) { Documents = ShippedDocuments.Read() };
        first.Line = new DirectTransport(service);
        second.Line = line = new DirectTransport(service);
        first.Start().Enter();
        first.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ReachMissionCommand(first.Player, 1, 5));
        OpenAccount(first);
        first.Until(() => !PopupController.IsPopupOpen("PlayerAccount"));
        first.Quit();
        second.Start().Enter();
        OpenAccount(second);
    }

    public void Dispose()
    {
        first.Dispose();
        second.Dispose();
    }

    /// <summary>What is asked while the line is dead gets lost, and then the choice is there again.</summary>
    [Fact]
    public void TheGameThatIsFetchedGoesOnWhereItWas()
    {
        Choose("Restore", whileLineIsDead: true);
        Assert.Equal(1, second.Player.StoryProgressModel.DefaultDifficultyMission);
        Choose("Restore");
        second.Until(() => second.State == "MainState");
        second.Enter();
        Assert.Equal(5, second.Player.StoryProgressModel.DefaultDifficultyMission);
        Assert.Empty(service.Faults);
    }

    [Fact]
    public void TheGameThatIsKeptIsFoundByTheOtherDevice()
    {
        Choose("Overwrite", whileLineIsDead: true);
        Choose("Overwrite");
        second.Until(() => !PopupController.IsPopupOpen("PlayerAccount"));
        second.Quit();

        first.Start().Enter();
        Assert.Equal(5, first.Player.StoryProgressModel.DefaultDifficultyMission);
        first.Until(() => first.Bootstrapper.IocContainer.GetRequiredSingleton<SocialPlatformController>().CanRestore);
        Assert.Equal("1-1", first.Bootstrapper.IocContainer.GetRequiredSingleton<SocialPlatformController>().RestoreDiscoverable?.StoryProgress);
    }

    /// <summary>Before the first fight, which nobody has to win twice.</summary>
    [Fact]
    public void WhoeverBeginsOnANewDeviceIsOfferedTheirGame()
    {
        second.Quit();
        using var third = new InstalledGame { Prepare = Begin, IsNewcomer = true, Line = new DirectTransport(service) };
        third.Start().Until(() => third.State == "MainState");
        third.Play(1);
        third.Touch("Play");
        third.Until(() => PopupController.IsPopupOpen("PlayerAccount") && ViewModel.ViewState == AccountViewState.SelectGame);
        Choose(third, "Restore");
        third.Touch("Sure");
        third.Until(() => third.State == "MainState");
        third.Enter();
        Assert.Equal(5, third.Player.StoryProgressModel.DefaultDifficultyMission);
    }

    static void Begin() => LocalPlatformSdk.Begin("Marta");

    static void OpenAccount(InstalledGame game)
    {
        game.Touch("Settings");
        game.UntilSeen("Settings");
        game.Touch("Elsewhere");
    }

    static void Choose(InstalledGame device, string selection)
    {
        device.Until(() => ViewModel.ViewState == AccountViewState.SelectGame);
        device.Play(1);
        World.FindAll<DataContext>().Single(game => game.ViewModelInstance is AccountGameViewModel row && row.Selection == selection).Get<Button>()!.Click();
        device.Play(1);
        device.Touch("GoOn");
    }

    void Choose(string selection, bool whileLineIsDead = false)
    {
        Choose(second, selection);
        if (whileLineIsDead)
        {
            line.IsUnplugged = true;
            line.Break();
        }
        second.Touch("Sure");
        if (!whileLineIsDead) return;
        second.Play(9);
        Assert.Equal(AccountViewState.Loading, ViewModel.ViewState);
        line.IsUnplugged = false;
        second.Play(2);
    }

    static AccountViewModel ViewModel => (AccountViewModel)World.Find<AccountPopupController>()!.DataContext!.ViewModelInstance!;
}
