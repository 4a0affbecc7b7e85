namespace Corvel.Client.Tests.App.Saves;

public sealed class SaveTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    string Copies => Path.Combine(Path.GetDirectoryName(game.SavedPlayer)!, "copies");

    [Theory]
    [InlineData("half", false)]
    [InlineData("", true)]
    public void ACopyTakesThePlaceOfASaveThatCannotBeRead(string damage, bool previousToo)
    {
        var token = PlayTwice();
        File.WriteAllText(game.SavedPlayer, damage);
        if (previousToo) File.WriteAllText(Path.Combine(Copies, "previous.zip"), damage);

        game.Start().Until(() => Popups.Visible is not []);
        game.Play(1);
        Assert.Equal("A Page Is Missing", Popups.Visible[0].Owner.AllInChildren<Text>()[0].Value);
        game.Touch("Close");
        game.Enter();

        Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
        Assert.Equal(damage, File.ReadAllText(Path.Combine(Path.GetDirectoryName(game.SavedPlayer)!, "unreadable/1/.txt")));
    }

    /// <summary>Nobody opens a campaign before the moor: at the start there is still a copy to go on from.</summary>
    [Theory]
    [InlineData("half")]
    [InlineData("")]
    public void ACampaignThatCannotBeReadIsADamagedSave(string damage)
    {
        game.Start().Enter();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
            game.Player.AdventureModel!.EventCampaignContainer = context.ModelService.CreateDynamicModel<CampaignContainerModel>()));
        game.Quit();
        game.Start().Enter();
        game.Play(2);
        game.Quit();
        var campaign = Directory.GetFiles(Path.GetDirectoryName(game.SavedPlayer)!, "?*.txt").Single(file => file != game.SavedPlayer);
        var whole = File.ReadAllBytes(campaign);
        File.WriteAllText(campaign, damage);

        game.Start().Until(() => Popups.Visible is not []);
        Assert.Equal(whole, File.ReadAllBytes(campaign));
    }

    /// <summary>It only helps others to find somebody: nobody is locked out for it, and the next one takes its place.</summary>
    [Theory]
    [InlineData("{\"PublicId\":\"00ff00ff-00f")]
    [InlineData("null")]
    public void AProfileThatCannotBeReadIsWrittenAnew(string damage)
    {
        game.Start().Enter();
        ShowProfile();
        game.Quit();
        var profile = Directory.GetFiles(Path.Combine(game.DataFolder, "Discovery"), "PlayerDiscoverable_*.txt").Single();
        var whole = File.ReadAllText(profile);
        File.WriteAllText(profile, damage);

        game.Start().Enter();
        ShowProfile();
        Assert.Equal(whole, File.ReadAllText(profile));

        void ShowProfile()
        {
            game.Play(2);
            game.Bootstrapper.IocContainer.GetRequiredSingleton<PlayerDiscoveryController>().UpdateStoryProgressAndTeam(game.Player);
        }
    }

    [Fact]
    public void WithoutAnyCopyThePlayerDecides()
    {
        var token = PlayTwice();
        var saved = File.ReadAllBytes(game.SavedPlayer);
        File.WriteAllBytes(game.SavedPlayer, saved[..(saved.Length / 2)]);
        foreach (var copy in Directory.GetFiles(Copies)) File.WriteAllText(copy, "half");

        game.Start();
        Assert.Equal(("The Diary Is Torn", "Reload Begin Quit"), ReadError());
        File.WriteAllBytes(game.SavedPlayer, saved);
        game.Touch("Reload");
        game.Enter();
        Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
        game.Quit();

        File.WriteAllText(game.SavedPlayer, "half");
        foreach (var copy in Directory.GetFiles(Copies)) File.WriteAllText(copy, "half");
        game.Start();
        ReadError();
        game.Touch("Begin");
        game.Enter();
        Assert.NotEqual(token, game.Player.PlayerDetails.PlayerToken);
        game.Quit(); // until then it may be writing
        Assert.Equal(3, Directory.GetFiles(Path.GetDirectoryName(game.SavedPlayer)!, "*", SearchOption.AllDirectories).Count(file => File.ReadAllText(file) == "half"));
    }

    [Fact]
    public void ASaveOfANewerGameIsLeftAlone()
    {
        PlayTwice();
        var envelope = ModelEnvelope.Load(File.ReadAllBytes(game.SavedPlayer), null);
        envelope.ModelVersion = "24.0.0";
        var saved = envelope.Save();
        File.WriteAllBytes(game.SavedPlayer, saved);

        game.Start();
        Assert.Equal(("Written by a Newer Lamp", "Quit"), ReadError());
        game.Quit();
        Assert.Equal(saved, File.ReadAllBytes(game.SavedPlayer));
    }

    [Fact]
    public void HalfOfABrokenCommandIsNeverKept()
    {
        game.Start().Enter();
        game.Play(2);
        var pipeline = game.Bootstrapper.IocContainer.GetSingleton<CommandPipeline>()!;
        pipeline.ExecuteCommand(new Script(_ =>
        {
            game.Player.PlayerDetails.PlayerToken = "half of it";
            throw new InvalidOperationException("the other half");
        }));
        game.Play(3);
        pipeline.SaveModels();
        game.Quit();

        game.Start().Enter();
        Assert.NotEqual("half of it", game.Player.PlayerDetails.PlayerToken);
    }

    /// <summary>Nobody plays on for an hour of which nothing is kept.</summary>
    [Fact]
    public void APlayerWhoCannotBeSavedGoesOnFromTheLastSave()
    {
        game.Start().Enter();
        game.Play(2);
        var models = game.Bootstrapper.IocContainer.GetSingleton<CommandPipeline>()!.GameManager!.ModelManager;
        models.AddFilter(new BrokenModel());
        game.Player.PlayerDetails.PlayerToken = "broken";
        models.MarkChanged();

        Assert.Equal("Reload", ReadError().Buttons);
        game.Touch("Reload");
        game.Enter();
        Assert.NotEqual("broken", game.Player.PlayerDetails.PlayerToken);
    }

    /// <summary>Somebody who tries a game service once goes on with their own player afterwards.</summary>
    [Fact]
    public void ThePlayerOfAServiceLiesInAFolderOfItsOwn()
    {
        using var world = new World();
        Assert.NotEqual(FolderOf(offline: 1), FolderOf(offline: 0));

        static string FolderOf(int offline)
        {
            Prefs.SetInt(CommandContextStrategy.OfflineKey, offline);
            var context = new CommandContextStrategy();
            new IocContainer().RegisterSingleton(TimeProvider.System).Inject(context);
            return ((ClientStorageService)context.ExecuteStrategyAsync(new FakeLog(), default).Result.StorageService).Saves.Path;
        }
    }

    /// <summary>The second start has a save to begin with, which is the proven one then.</summary>
    string? PlayTwice()
    {
        for (var start = 0; start < 2; start++)
        {
            game.Start().Enter();
            game.Play(2);
            game.Quit();
        }
        Assert.Equal(["previous.zip", "proven.zip"], Directory.GetFiles(Copies).Select(Path.GetFileName).Order());
        game.Start().Enter();
        var token = game.Player.PlayerDetails.PlayerToken;
        game.Quit();
        return token;
    }

    (string Title, string Buttons) ReadError()
    {
        game.Until(() => World.Find<ErrorCanvas>() is { IsShowing: true });
        var error = World.Find<ErrorCanvas>()!.Owner;
        return (error.AllInChildren<Text>()[0].Value, string.Join(' ', error.AllInChildren<Button>().Select(button => button.Owner.Name)));
    }

    public static TheoryData<Exception, string> Refusals => new()
    {
        { new IOException("No space left on device", 28), "Save.NotKept.Full" },
        { new IOException("Read-only file system", 30), "Save.NotKept.Locked" },
        { new UnauthorizedAccessException(), "Save.NotKept.Locked" },
        { new IOException("Input/output error", 5), "Save.NotKept.Unknown" },
    };

    [Theory]
    [MemberData(nameof(Refusals))]
    public void WhatIsNotKeptIsToldWithItsReason(Exception refusal, string expected) => Assert.Equal(expected, SaveNotice.ReasonOf(refusal));

    sealed class BrokenModel : IModelManagerFilter
    {
        IPrimaryModel IModelManagerFilter.FilterPrimaryModelSave(IPrimaryModel model) => throw new InvalidOperationException("A hero refers to nobody.");
    }
}
