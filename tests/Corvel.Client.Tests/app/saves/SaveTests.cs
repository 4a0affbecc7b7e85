namespace Corvel.Client.Tests.App.Saves;

using System.Text;

public sealed class SaveTests : IDisposable
{
    readonly InstalledGame game = new();

    public void Dispose() => game.Dispose();

    string Copies => Path.Combine(Path.GetDirectoryName(game.SavedPlayer)!, "copies");

    string Unreadable => Path.Combine(Path.GetDirectoryName(game.SavedPlayer)!, "unreadable");

    /// <summary>Some damage shows when the file is read, some when the rules make the player ready, and some never would.</summary>
    [Theory]
    [InlineData("half", false)]
    [InlineData("", true)]
    [InlineData("a lost block", false)]
    [InlineData("a foreign block", false)]
    public void ACopyTakesThePlaceOfASaveThatIsNotWhole(string damage, bool previousToo)
    {
        var token = PlayTwice();
        var damaged = Damage(game.SavedPlayer, damage, "Hero_BramTolliver");
        if (previousToo) File.WriteAllText(Path.Combine(Copies, "previous.zip"), damage);

        game.Start();
        GoOnFromTheCopy();

        Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
        Assert.Contains(game.Player.MainInventory.Characters, hero => hero.DefinitionId == "Hero_BramTolliver");
        Assert.Equal(damaged, File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(game.SavedPlayer)!, "unreadable/1/.txt")));
    }

    [Fact]
    public void ASaveThatTheDiskDoesNotGiveGivesWayToItsCopy()
    {
        var token = PlayTwice();
        // It can be moved, but neither read nor copied.
        using var held = new FileStream(game.SavedPlayer, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

        game.Start();
        // Windows does not even move it: the game waits until it is free, and goes on from it.
        if (OperatingSystem.IsWindows())
        {
            Assert.Equal(("The Page Will Not Turn", "Reload Quit"), ReadError());
            held.Dispose();
            game.Touch("Reload");
            game.Enter();
            Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
            Assert.Empty(Directory.GetFiles(Unreadable, "*", SearchOption.AllDirectories));
            return;
        }
        GoOnFromTheCopy();
        Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
        Assert.Equal([held.Length], Directory.GetFiles(Unreadable, "*", SearchOption.AllDirectories).Select(file => new FileInfo(file).Length));
    }

    /// <summary>Nothing takes its place, nor that of a part of it.</summary>
    [Theory]
    [InlineData(".txt")]
    [InlineData("????????-*.txt")]
    public void ASaveThatSomebodyHasOpenAtTheStartIsWaitedFor(string file)
    {
        FoundClub();
        PlayTwice();
        var folder = Path.GetDirectoryName(game.SavedPlayer)!;
        var held = new FileStream(Directory.GetFiles(folder, file).Single(), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var (log, lines, before) = (new FakeLog(), game.Log, game.Log.Count);
        new Thread(() =>
        {
            SpinWait.SpinUntil(() => log.Entries.Count > 0 || lines.Count > before);
            held.Dispose();
        }) { IsBackground = true }.Start();
        SaveSelection.Choose(new(folder), log);
        Assert.False(Directory.Exists(Unreadable));
    }

    [Fact]
    public void ASessionThatIsOverPutsNoCopyInThePlaceOfTheSave()
    {
        PlayTwice();
        using var held = new FileStream(game.SavedPlayer, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Assert.Throws<OperationCanceledException>(() => SaveSelection.Choose(new(Path.GetDirectoryName(game.SavedPlayer)!), new FakeLog(), new(canceled: true)));
    }

    /// <summary>Whoever runs the tests: where there is a folder of that name, the disk takes no file.</summary>
    [Theory]
    [InlineData("half")]
    [InlineData("a foreign block")]
    public void ADiskThatTakesNoCopyIsNamed(string damage)
    {
        var token = PlayTwice();
        Damage(game.SavedPlayer, damage, "Hero_BramTolliver");
        var hindrance = Directory.CreateDirectory(game.SavedPlayer + ".new");
        var saved = ReadSaves();

        game.Start();
        Assert.Equal(("The Page Will Not Turn", "Reload Quit"), ReadError());
        game.Play(5);
        Assert.Equal(("The Page Will Not Turn", "Reload Quit"), ReadError());
        Assert.Equal(saved, ReadSaves());

        hindrance.Delete();
        game.Touch("Reload");
        GoOnFromTheCopy();
        Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
    }

    /// <summary>Nobody loses an evening for a club, or for what only helps others to find somebody.</summary>
    [Theory]
    [InlineData("Model/????????-*.txt", "half")]
    [InlineData("Model/????????-*.txt", "a lost block")]
    [InlineData("Discovery/PlayerDiscoverable_*.txt", "half")]
    [InlineData("Discovery/PlayerDiscoverable_*.txt", "null")]
    public void NothingElseIsLostWithASideFile(string name, string damage)
    {
        FoundClub();
        // What the game begins with is copied as soon as the map is there.
        game.Start().Enter();
        game.OpenMission(4, chapter: 2);
        ShowProfile();
        game.Play(2);
        game.Quit();
        var file = Directory.GetFiles(game.DataFolder, name).Single();
        var damaged = Damage(file, damage, "Lamplighters");

        game.Start().Enter();
        game.Until(() => Clubs.SharedModel is not null);
        Assert.Equal(("Lamplighters", 4), (Clubs.SharedModel!.Name, game.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentMissionNumber));
        ShowProfile();
        Assert.NotEqual(damaged, File.ReadAllBytes(file));

        void ShowProfile() => game.Bootstrapper.IocContainer.GetRequiredSingleton<PlayerDiscoveryController>().UpdateStoryProgressAndTeam(game.Player);
    }

    /// <summary>A club without its file counts as gone: a game that began without it would take the player out for good.</summary>
    /// <param name="isCopied">The copies were made after the club was founded.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyIsOutOfTheirClubForAFileThatTheDiskDoesNotGive(bool isCopied)
    {
        FoundClub();
        if (isCopied)
        {
            game.Start().Enter();
            game.Play(2);
            game.Quit();
        }
        using (new FileStream(Directory.GetFiles(game.DataFolder, "Model/????????-*.txt").Single(), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            game.Start();
            if (!isCopied) Assert.Equal(("The Diary Is Torn", "Reload Begin Quit"), ReadError());
            // Where it cannot be moved either, no copy takes its place.
            else if (OperatingSystem.IsWindows()) Assert.Equal(("The Page Will Not Turn", "Reload Quit"), ReadError());
            else game.Enter();
        }
        if (!isCopied || OperatingSystem.IsWindows())
        {
            game.Touch("Reload");
            game.Enter();
        }
        game.Until(() => Clubs.SharedModel is not null);
        Assert.Equal(("Lamplighters", true), (Clubs.SharedModel!.Name, game.Player.IsInClub));
    }

    /// <summary>They still say goodbye to it, and nobody hears that.</summary>
    [Fact]
    public void WhoeverFindsTheirClubGoneGoesOnWithoutIt()
    {
        FoundClub();
        File.Delete(Directory.GetFiles(game.DataFolder, "Model/????????-*.txt").Single());
        Directory.Delete(Copies, recursive: true);
        game.Start().Enter();
        game.Play(5);
        Assert.Equal((false, false), (game.Player.IsInClub, World.Find<ErrorCanvas>() is { IsShowing: true }));
    }

    /// <summary>When no copy starts either, it is something else that fails.</summary>
    [Fact]
    public void ContentThatFailsChangesNoSave()
    {
        PlayTwice();
        var saved = ReadSaves();
        const string heroes = "content/JsonCharacterData/heroes-ember.json";
        var whole = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, heroes));
        game.Install(heroes, whole.Replace("Hero_BramTolliver", "Hero_NobodyKnows"));

        game.Start();
        ReadError();
        game.Quit();
        Assert.Equal(saved, ReadSaves());
    }

    [Fact]
    public void WithoutAnyCopyThePlayerDecides()
    {
        var token = PlayTwice();
        var saved = File.ReadAllBytes(game.SavedPlayer);
        File.WriteAllBytes(game.SavedPlayer, saved[..(saved.Length / 2)]);
        foreach (var copy in Directory.GetFiles(Copies)) File.WriteAllText(copy, "half");

        game.Start();
        // Once more than the game would try by itself.
        for (var tries = 0; tries < 6; tries++)
        {
            game.Touch("Reload");
            game.Play(1);
        }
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

    /// <summary>Some keep their saves on another drive, and forget to plug it in.</summary>
    [Fact]
    public void NoNewGameTakesThePlaceOfOneOnAMissingDrive()
    {
        // Not everybody may make a link on Windows.
        if (OperatingSystem.IsWindows()) return;
        var token = PlayTwice();
        var (folder, drive) = (Path.GetDirectoryName(game.SavedPlayer)!, Path.Combine(game.DataFolder, "drive"));
        Directory.Move(folder, drive);
        Directory.CreateSymbolicLink(folder, drive);
        Directory.Move(drive, drive + " in a drawer");

        game.Start();
        Assert.Equal(("The Diary Is Torn", "Reload Begin Quit"), ReadError());
        game.Touch("Begin");
        Assert.Equal(("The Old Diary Stays Put", "Reload Quit"), ReadError());
        Assert.Contains("the disk does not answer", World.Find<ErrorCanvas>()!.Owner.AllInChildren<Text>()[1].Value);

        Directory.Move(drive + " in a drawer", drive);
        game.Touch("Reload");
        game.Enter();
        Assert.Equal(token, game.Player.PlayerDetails.PlayerToken);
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

    void FoundClub()
    {
        game.Start().Enter();
        game.OpenMission(3, chapter: 2);
        var founding = Clubs.CreateClubAsync(
            game.Player, true, "Lamplighters", "Light", "Club_Badge_Lantern", 2, ProfanityStatus.Clean, ProfanityStatus.Clean, CorvelLanguageCode.en_US);
        game.Until(() => founding.IsCompleted);
        game.Quit();
    }

    ClubController Clubs => game.Bootstrapper.IocContainer.GetRequiredSingleton<ClubController>();

    /// <param name="damage">What a disk does to the file; all other words take its place.</param>
    /// <param name="victim">What lies in the block that is lost, or in which something else stands.</param>
    static byte[] Damage(string file, string damage, string victim)
    {
        var text = File.ReadAllText(file, Encoding.Latin1);
        var damaged = Encoding.Latin1.GetBytes(damage switch
        {
            "half" => text[..(text.Length / 2)],
            "a lost block" => text.Replace(victim, new('\0', victim.Length)),
            "a foreign block" => text.Replace(victim, new('x', victim.Length)),
            _ => damage,
        });
        File.WriteAllBytes(file, damaged);
        return damaged;
    }

    void GoOnFromTheCopy()
    {
        game.Until(() => Popups.Visible is not []);
        game.Play(1);
        Assert.Equal("A Page Is Missing", Popups.Visible[0].Owner.AllInChildren<Text>()[0].Value);
        game.Touch("Close");
        game.Enter();
    }

    string ReadSaves() => string.Join('\n', Directory.GetFiles(Path.GetDirectoryName(game.SavedPlayer)!, "*", SearchOption.AllDirectories)
        .Order().Select(file => $"{file} {PlayingProgram.FingerprintOf(File.ReadAllBytes(file))}"));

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
