namespace Corvel.Client.Tests.App.Saves;

using Corvel.Model.Adventure;

/// <summary>Each book of the moor has a file of its own, which may be damaged or gone while the player is well.</summary>
public sealed class LostBookTests : IDisposable
{
    const string Book = "CampaignBread";

    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    IocContainer Services => game.Bootstrapper.IocContainer;

    ICommandPipeline Pipeline => Services.GetRequiredSingleton<ICommandPipeline>();

    SaveFolder Saves => new(Path.GetDirectoryName(game.SavedPlayer)!);

    AdventureModel Moor => game.Player.AdventureModel!;

    /// <summary>What the player has done since then stays, whatever becomes of the book.</summary>
    /// <param name="damage">Of a file that is "held", the disk gives nothing, though it is whole.</param>
    /// <param name="copied">What the copies have of it.</param>
    [Theory]
    [InlineData("half", "all")]
    [InlineData("", "all")]
    [InlineData("no file", "all")]
    [InlineData("no file", "a book that nobody had begun")]
    [InlineData("no file", "nothing")]
    [InlineData("held", "all")]
    [InlineData("held", "no copies")]
    public void ABookComesFromACopyOrBeginsAnew(string damage, string copied)
    {
        game.Start().Enter();
        PreparedPlayer.StoryDone.Prepare(Pipeline, game.Player, Pipeline.ContentManager!);
        Open();
        var name = $"{Moor.CampaignProgress[Book].RefId}";
        if (copied == "all") Begin();
        game.Quit();
        var older = Saves.ReadAll();
        game.Start().Enter();
        if (copied != "all")
        {
            Open();
            Begin();
        }
        Pipeline.ExecuteCommand(new Script(_ => game.Player.PlayerDetails.PlayerToken = "today"));
        game.Quit();
        var isLost = copied is "nothing" or "no copies";
        if (copied == "nothing") older = older with { Models = older.Models.Where(model => model.Key != name).ToDictionary() };
        foreach (var copy in (SaveCopy[])[Saves.Copies.Previous, Saves.Copies.Proven])
            if (copied == "no copies") File.Delete(copy.Path);
            else Saves.Copies.Write(older, copy);
        using var held = Harm(Saves.PathOf(name), damage);

        game.Start();
        // Windows does not even move it: the game waits until it is free, and has the whole book.
        if (held is not null && OperatingSystem.IsWindows())
        {
            game.Until(() => World.Find<ErrorCanvas>() is { IsShowing: true });
            held.Dispose();
            game.Touch("Reload");
            game.Enter();
            Assert.True(Moor.IsCampaignStarted(Book));
            return;
        }
        if (isLost)
        {
            game.Until(() => Popups.Visible is not []);
            game.Play(1);
            Assert.Equal("A Book Has Lost Its Pages", Popups.Visible[0].Owner.AllInChildren<Text>()[0].Value);
            game.Touch("Close");
        }
        game.Enter();
        var isOnShelf = Moor.IsCampaignStarted(Book);
        Open();
        var isBegun = Moor.GetPowerGatedCampaignProgressModel(Book)!.CampaignStarted;
        Assert.Equal((copied == "all", copied == "all", "today"), (isOnShelf, isBegun, game.Player.PlayerDetails.PlayerToken));
        Assert.Equal(!isLost, File.Exists(Saves.PathOf(name)));
        if (held is not null) Assert.Contains(Directory.GetFiles(Saves.Path, $"{name}.txt", SearchOption.AllDirectories), file => new FileInfo(file).Length == held.Length && file.Contains("unreadable"));
        game.AssertIsWell();
    }

    /// <summary>All fairs use the same file: the book of one must not come back as that of another.</summary>
    [Theory]
    [InlineData("Spring", true)]
    [InlineData("Autumn", false)]
    public void AFairsBookComesOnlyFromACopyOfTheSameFair(string fair, bool comesBack)
    {
        game.Start().Enter();
        Pipeline.ExecuteCommand(new Script(context =>
        {
            Moor.EventCampaignContainer = context.ModelService.CreateDynamicModel<CampaignContainerModel>();
            Moor.CurrentEventCampaignId = "Spring";
        }));
        var name = $"{Moor.EventCampaignContainer!.RefId}";
        game.Quit();
        var older = Saves.ReadAll();
        game.Start().Enter();
        Pipeline.ExecuteCommand(new Script(_ => Moor.CurrentEventCampaignId = fair));
        game.Quit();
        foreach (var copy in (SaveCopy[])[Saves.Copies.Previous, Saves.Copies.Proven]) Saves.Copies.Write(older, copy);
        File.Delete(Saves.PathOf(name));

        game.Start().Enter();
        Assert.Equal((comesBack, comesBack ? fair : null), (Moor.EventCampaignContainer is not null, Moor.CurrentEventCampaignId));
        Assert.Equal(comesBack, File.Exists(Saves.PathOf(name)));
        game.AssertIsWell();
    }

    void Begin() => Services.GetRequiredSingleton<ICampaignController>().StartAdventure();

    void Open()
    {
        Services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("AdventureState"));
        game.Until(() => game.State == "AdventureState");
        var opening = Services.GetRequiredSingleton<CampaignInitializer>().InitializePowerGatedCampaign(Book);
        game.Until(() => opening.IsCompleted);
        opening.GetAwaiter().GetResult();
    }

    static FileStream? Harm(string file, string damage)
    {
        switch (damage)
        {
            // Whoever runs the tests: it can be moved, but not read.
            case "held": return new(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            case "no file": File.Delete(file); break;
            default: File.WriteAllText(file, damage); break;
        }
        return null;
    }
}
