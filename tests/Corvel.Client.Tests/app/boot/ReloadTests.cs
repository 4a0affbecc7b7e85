namespace Corvel.Client.Tests.App.Boot;

public sealed class ReloadTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheGameStartsAnewFromInsideAndPlaysOnAsBefore()
    {
        game.Start().Enter();
        var token = game.Player.PlayerDetails.PlayerToken;
        var starts = Prefs.GetString("BootSequenceCounter");

        // Both are asked for at once: one is enough.
        var reloads = Task.WhenAll(game.Bootstrapper.ReloadGameAsync(), game.Bootstrapper.ReloadGameAsync());
        game.Until(() => game.State == "MainState");
        game.Enter();
        game.Until(() => reloads.IsCompleted);

        Assert.Equal((token, "1", "2"), (game.Player.PlayerDetails.PlayerToken, starts, Prefs.GetString("BootSequenceCounter")));
        Assert.Contains("Story", Views.Visible.Select(view => view.ViewName));
        game.AssertIsWell();
    }

    /// <summary>Coins would be owed, and a fight not begin, until it is that late again.</summary>
    [Fact]
    public void AClockThatIsSetBackLeadsToANewStartOnceThePlayerIsAtHome()
    {
        game.Start().EnterQuietly();
        game.Wait(TimeSpan.FromMinutes(-.9));
        game.Play(2);
        Assert.Equal("StoryState", game.State);

        game.TouchUntil("Heroes", "RosterState");
        game.Wait(TimeSpan.FromHours(-3));
        game.Play(2);
        Assert.Equal("RosterState", game.State);
        game.Touch("Journey");
        game.Until(() => game.State == "MainState");
        game.EnterQuietly();
        game.Play(2);
        Assert.Equal("StoryState", game.State);
        game.AssertIsWell();
    }

    /// <summary>Whoever runs the tests: where there is a folder of that name, the disk takes no file.</summary>
    [Fact]
    public void ANewStartWaitsUntilTheDiskHasWhatWasPlayed()
    {
        game.Start().Enter();
        game.Quit();
        var hindrance = Directory.CreateDirectory(game.SavedPlayer + ".new");
        game.Start().EnterQuietly();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => game.Player.PlayerDetails.PlayerToken = "played"));
        game.Until(() => World.Find<SaveNotice>()!.Owner.AllInChildren<Text>() is not []);
        game.Wait(TimeSpan.FromHours(-3));
        game.Play(5);
        Assert.Equal("StoryState", game.State);

        hindrance.Delete();
        game.Until(() => game.State == "MainState");
        game.Enter();
        Assert.Equal("played", game.Player.PlayerDetails.PlayerToken);
    }

    /// <summary>Whoever presses PLAY would see the map for three seconds, and the title page again.</summary>
    [Fact]
    public void AClockThatIsSetBackOnTheTitlePageLeadsToANewStartThereWhichIsHeard()
    {
        game.Start();
        ReadTitlePage();
        game.Wait(TimeSpan.FromHours(-1));
        game.Until(() => Prefs.GetString("BootSequenceCounter") == "2");
        ReadTitlePage();
        Assert.True(World.Find<AudioManager>()!.Events.IsPlaying("NightAmbience"));

        game.EnterQuietly();
        game.Play(2);
        Assert.Equal(("StoryState", "2"), (game.State, Prefs.GetString("BootSequenceCounter")));
        game.AssertIsWell();

        void ReadTitlePage()
        {
            game.Until(() => game.State == "MainState" && game.Bootstrapper.IocContainer.GetSingleton<ITutorialController>() is not null);
            game.Play(2);
        }
    }

    /// <summary>Without a new start the screens would go on with a moor that is not there.</summary>
    [Fact]
    public void WhatCustomerSupportTakesIsMadeAnewAtOnce()
    {
        game.Start().Enter();
        game.Receive<ResetAdventureModelSupportCommand>();
        game.Until(() => game.State == "MainState");
        game.Enter();

        Assert.NotNull(game.Player.AdventureModel);
    }

    /// <summary>On its first visit it has nothing yet that it could show when another page closes.</summary>
    [Fact]
    public void ANewStartComesAfterAPageThatCouldNotBeFilled()
    {
        const string Page = "assets/ui/screens/TaskList.xml";
        game.Install(Page, File.ReadAllText(Path.Combine(AppContext.BaseDirectory, Page)).Replace("taskProgressSlider=\"Chests/Bar:SliderBinding\"", "", StringComparison.Ordinal));
        game.Start().Enter();
        var visit = game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("TaskListState");
        game.Until(() => visit.IsFaulted);
        game.Bootstrapper.ReloadGameAfterExceptionAsync();
        game.Until(() => game.State == "MainState");
        game.AssertIsWell();
    }

    [Fact]
    public void ANewStartComesEvenWhereAScreenCannotBeLeft()
    {
        game.Start().Enter();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().ExitState += static (_, _) => throw new InvalidDataException("The door sticks.");
        game.Bootstrapper.ReloadGameAsync().Forget();
        game.Until(() => game.State == "MainState");
        game.Enter();
    }

    [Fact]
    public void GoingBackClosesWhatLiesOnTopUntilOnlyTheTitlePageIsLeft()
    {
        game.Start().Until(() => game.State == "MainState");
        game.Play(1);
        Assert.False(game.Bootstrapper.GoBack());

        game.Touch("OpenNews");
        game.Play(1);
        Assert.Single(Popups.Visible);
        Assert.True(game.Bootstrapper.GoBack());
        game.Play(1);
        Assert.Empty(Popups.Visible);

        game.Enter();
        Assert.True(game.Bootstrapper.GoBack());
        game.Play(1);
        Assert.Equal("StoryState", game.State);
    }
}
