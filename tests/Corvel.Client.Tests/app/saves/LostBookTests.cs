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
    [Theory]
    [InlineData("half", true)]
    [InlineData("", true)]
    [InlineData("no file", true)]
    [InlineData("no file", false)]
    public void ABookComesFromACopyOrBeginsAnew(string damage, bool isInCopies)
    {
        game.Start().Enter();
        PreparedPlayer.StoryDone.Prepare(Pipeline, game.Player, Pipeline.ContentManager!);
        Open();
        Services.GetRequiredSingleton<ICampaignController>().StartAdventure();
        var name = $"{Moor.CampaignProgress[Book].RefId}";
        game.Quit();
        var older = Saves.ReadAll();
        var whole = older.Models[name];
        game.Start().Enter();
        Pipeline.ExecuteCommand(new Script(_ => game.Player.PlayerDetails.PlayerToken = "today"));
        game.Quit();
        if (!isInCopies) older = older with { Models = older.Models.Where(model => model.Key != name).ToDictionary() };
        foreach (var copy in (SaveCopy[])[Saves.Previous, Saves.Proven]) Saves.Copy(older, copy);
        Harm(Saves.PathOf(name), damage);

        game.Start();
        if (!isInCopies)
        {
            game.Until(() => Popups.Visible is not []);
            game.Play(1);
            Assert.Equal("A Book Has Lost Its Pages", Popups.Visible[0].Owner.AllInChildren<Text>()[0].Value);
            game.Touch("Close");
        }
        game.Enter();
        if (isInCopies) Assert.Equal(whole, File.ReadAllBytes(Saves.PathOf(name)));
        Open();
        Assert.Equal((isInCopies, "today"), (Moor.GetPowerGatedCampaignProgressModel(Book)!.CampaignStarted, game.Player.PlayerDetails.PlayerToken));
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
        foreach (var copy in (SaveCopy[])[Saves.Previous, Saves.Proven]) Saves.Copy(older, copy);
        File.Delete(Saves.PathOf(name));

        game.Start().Enter();
        Assert.Equal((comesBack, comesBack ? fair : null), (Moor.EventCampaignContainer is not null, Moor.CurrentEventCampaignId));
        Assert.Equal(comesBack, File.Exists(Saves.PathOf(name)));
        game.AssertIsWell();
    }

    void Open()
    {
        Services.GetRequiredSingleton<IStateMachine>().GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("AdventureState"));
        game.Until(() => game.State == "AdventureState");
        var opening = Services.GetRequiredSingleton<CampaignInitializer>().InitializePowerGatedCampaign(Book);
        game.Until(() => opening.IsCompleted);
        opening.GetAwaiter().GetResult();
    }

    static void Harm(string file, string damage)
    {
        if (damage == "no file") File.Delete(file);
        else File.WriteAllText(file, damage);
    }
}
