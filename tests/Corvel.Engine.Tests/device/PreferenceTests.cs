namespace Corvel.Engine.Tests;

public sealed class PreferenceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("prefs-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    World Start() => new(new AppFolders(folder, folder, folder));

    [Fact]
    public void PreferencesOutliveTheProgram()
    {
        using (Start())
        {
            Prefs.SetInt("Volume", 7);
            Prefs.SetString("Name", "Bram");
            Prefs.SetString("Gone", "x");
            Prefs.Delete("Gone");
        }
        using (Start())
            Assert.Equal((7, "Bram", "none", 3), (Prefs.GetInt("Volume"), Prefs.GetString("Name"), Prefs.GetString("Gone", "none"), Prefs.GetInt("Name", 3)));
    }

    [Fact]
    public void AChangeIsOnTheDiskWithinASecond()
    {
        using var world = Start();
        Prefs.SetInt("Restarts", 3);
        for (var frame = 0; frame < 10; frame++) Loop.Step(.1f);
        Assert.Contains("3", File.ReadAllText(Directory.GetFiles(folder).Single()));
    }

    [Fact]
    public async Task OneProgramAtATimeWorksInAFolder()
    {
        var first = FolderLock.Take(folder)!;
        Assert.Null(FolderLock.Take(folder));

        var next = Task.Run(() => FolderLock.Take(folder, patience: TimeSpan.FromMinutes(1)));
        first.Dispose();
        using var hold = await next;
        Assert.NotNull(hold);
    }

    [Fact]
    public void TheLastLinkIsHandedOverOnce()
    {
        var box = new LinkBox(folder);
        Assert.Null(box.Take());
        foreach (var link in (string[])["game://Heroes", "game://Summon"]) Assert.True(new LinkBox(folder).Leave(link));
        Assert.Equal(("game://Summon", null), (box.Take(), box.Take()));
    }

    [Fact]
    public void OnlyTheOwnerCanReadWhatOpensTheAccount()
    {
        if (OperatingSystem.IsWindows()) return;
        using var world = Start();
        SecurePrefs.SetString("Token", "secret");
        var file = Directory.GetFiles(folder).Single(path => File.ReadAllText(path).Contains("secret"));
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    /// <summary>Some players write into it themselves.</summary>
    [Theory]
    [InlineData("{ broken")]
    [InlineData("{ \"Volume\": 7, \"Volume\": 8 }")]
    [InlineData("{ \"Half a \\ud83d\": 1 }")]
    [InlineData("{ \"Name\": \"half a \\ud83d\" }")]
    public void ABrokenFileIsKeptAndTheGameStarts(string broken)
    {
        using var log = new LogCapture();
        using (Start()) Prefs.SetInt("Volume", 7);
        var file = Directory.GetFiles(folder).Single();
        File.WriteAllText(file, broken);
        using (Start()) Assert.Equal(5, Prefs.GetInt("Volume", 5));
        Assert.Equal(broken, File.ReadAllText(file + ".broken"));
        Assert.Contains("cannot be read", Assert.Single(log.Lines));

        // It may hold what opens the player's account: the next one that breaks lies beside it.
        File.WriteAllText(file, "{ again");
        using (Start()) Assert.Equal(5, Prefs.GetInt("Volume", 5));
        Assert.Equal([broken, "{ again"], Directory.GetFiles(folder).Order().Select(File.ReadAllText));
    }

    /// <summary>As where the home folder is missing, or can only be read.</summary>
    [Fact]
    public void AProgramRunsWithoutAnyFolderOfItsOwn()
    {
        const string place = "XDG_DATA_HOME";
        var (usual, file) = (Environment.GetEnvironmentVariable(place), Path.Combine(folder, "a file"));
        File.WriteAllText(file, "");
        Environment.SetEnvironmentVariable(place, Path.Combine(file, "no folder"));
        try
        {
            var folders = AppFolders.For("nothing");
            using var hold = FolderLock.Take(folders.Persistent);
            using var world = new World(folders);
            Prefs.SetInt("Volume", 7);
            Prefs.Save();
            Assert.Equal((true, 7), (hold is not null, Prefs.GetInt("Volume")));
        }
        finally
        {
            Environment.SetEnvironmentVariable(place, usual);
        }
    }

    /// <summary>It may hold the token by which a game service knows the player.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFileThatTheDiskDoesNotGiveIsNeverLost(bool canBeMoved)
    {
        using (Start()) Prefs.SetString("Token", "secret");
        var file = Directory.GetFiles(folder).Single();
        if (!canBeMoved) Directory.CreateDirectory(Path.Combine(file + ".broken", "in the way"));
        // Windows moves no file that somebody has open.
        canBeMoved &= !OperatingSystem.IsWindows();
        // Whoever runs the tests: it can be moved, but not read.
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (Start())
        {
            Assert.Equal("", Prefs.GetString("Token"));
            Prefs.SetString("Token", "new");
        }
        Assert.Contains("secret", File.ReadAllText(canBeMoved ? file + ".broken" : file));
        using (Start()) Assert.Equal(canBeMoved ? "new" : "secret", Prefs.GetString("Token"));
    }
}
