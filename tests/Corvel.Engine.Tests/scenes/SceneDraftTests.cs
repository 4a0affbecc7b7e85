namespace Corvel.Engine.Tests;

/// <summary>How scenes come together while frames go on.</summary>
public sealed class SceneDraftTests : IDisposable
{
    const string Drawing = "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 8 8'><rect width='8' height='8'/></svg>";

    readonly string folder = Directory.CreateTempSubdirectory("scenes-").FullName;
    readonly World world;

    public SceneDraftTests()
    {
        KnownTypes.Register(typeof(SceneDraftTests).Assembly);
        world = new(new AppFolders(Path.Combine(folder, "data"), Path.Combine(folder, "assets"), Path.Combine(folder, "cache"))) { Pauses = Pauses.Everywhere };
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    public sealed class Lamp : Component
    {
        public static int Lit { get; set; }

        protected override void OnWake() => Lit++;
    }

    [SettingGroup]
    public sealed class Frame
    {
        public Sprite? Edge { get; set; }
    }

    public sealed class Wall : Component
    {
        public Sprite? Paper { get; set; }
        public FigureArt? Clock { get; set; }
        public List<Sprite> Stains { get; set; } = [];
        public Frame? Frame { get; set; }
        public SceneObject? Door { get; set; }
    }

    [Fact]
    public void NothingOfASceneWakesBeforeAllOfItIsThereAndFramesGoOnMeanwhile()
    {
        Write("scenes/Home.xml", "<Object><Object template='Hall'/><Object template='Yard'/><Object template='Roof'/></Object>");
        foreach (var part in new[] { "Hall", "Yard", "Roof" }) Write($"{part}.xml", $"<Object name='{part}'><Lamp/></Object>");
        Lamp.Lit = 0;
        var loading = Scenes.LoadAsync("Home");
        var frames = 0;
        RunUntil(() => loading.IsDone, () =>
        {
            frames++;
            Assert.Equal(loading.IsDone ? 3 : 0, Lamp.Lit);
        });

        Assert.True(frames > 3, $"{frames} frames");
        Assert.Equal(["Hall", "Yard", "Roof"], world.Roots().Select(root => root.Name));
    }

    [Fact]
    public void ASceneThatCouldNotBePreparedIsMadeAnewForWhoeverOpensIt()
    {
        Write("scenes/Home.xml", "<Object><Object template='Hall'/></Object>");
        Prepare();
        var early = Scenes.LoadAsync("Home");
        RunUntil(() => early.IsDone);
        Assert.IsType<InvalidKeyException>(early.Task.Exception!.InnerException);

        Write("Hall.xml", "<Object name='Hall'/>");
        // Another program looks into the file while the scene is prepared.
        using (new FileStream(Path.Combine(folder, "assets/Hall.xml"), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Prepare();
        var late = Scenes.LoadAsync("Home");
        RunUntil(() => late.IsDone);
        Assert.Equal("Hall", Assert.Single(world.Roots()).Name);

        void Prepare()
        {
            Scenes.Prepare("Home");
            RunUntil(() => world.SceneDrafts["Home"].Content.IsCompleted);
        }
    }

    [Fact]
    public void AFileThatIsHeldForAMomentIsWaitedFor()
    {
        Write("Hall.xml", "<Object name='Hall'/>");
        var held = new FileStream(Path.Combine(folder, "assets/Hall.xml"), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // A thread of its own: tests beside this one may keep all others busy for longer than a file is waited for.
        new Thread(() =>
        {
            Thread.Sleep(200);
            held.Dispose();
        }).Start();
        Assert.Equal("Hall", Resources.Load<SceneObject>("Hall")!.Name);
    }

    /// <summary>Else the slow scene would throw out the one that was put beside it.</summary>
    [Fact]
    public void ScenesComeInTheOrderInWhichTheyWereAskedFor()
    {
        Write("scenes/Slow.xml", $"<Object>{string.Concat(Enumerable.Repeat("<Object template='Hall'/>", 9))}</Object>");
        Write("scenes/Quick.xml", "<Object><Object name='Board'/></Object>");
        Write("Hall.xml", "<Object name='Hall'/>");
        Scenes.LoadAsync("Slow");
        var beside = Scenes.LoadAsync("Quick", SceneMode.Additive);
        RunUntil(() => beside.IsDone);

        Assert.Equal(["Slow", "Quick"], Scenes.Loaded.Select(scene => scene.Name));
    }

    [Fact]
    public void TheScoutFindsThePicturesOfAllPartsWithWhatTheyAreGiven()
    {
        foreach (var drawing in new[] { "paper", "clock", "stain1", "stain2", "edge", "icons/Key", "behind", "Page-Night", "Pageant" }) Write($"{drawing}.svg", Drawing);
        Write("Page.xml", """
            <Object><Wall paper="paper" clock="clock" door="@Door"><Stains><Item>stain1</Item><Item>stain2</Item></Stains><Frame edge="edge"/></Wall>
              <Object template="Sign" Icon="Key"/><Object template="Nowhere"/></Object>
            """);
        Write("Sign.xml", "<Object><Needs Icon='Lock'/><Wall paper='icons/{Icon}'/></Object>");
        Write("Door.xml", "<Object><Wall paper='behind'/></Object>");

        var trip = world.Assets.Scout.ReadPicturesAsync("Page");
        RunUntil(() => trip.IsCompleted);

        Assert.Equal(["Key", "Page-Night", "behind", "clock", "edge", "paper", "stain1", "stain2"], trip.Ended().Select(picture => Path.GetFileNameWithoutExtension($"{picture}")).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void TwoThreadsThatWantOnePictureReadItOnce()
    {
        var (opened, gate) = (0, new ManualResetEventSlim());
        var file = new AssetFile("paper", null, "paper.svg", () =>
        {
            Interlocked.Increment(ref opened);
            gate.Wait();
            return new MemoryStream(System.Text.Encoding.UTF8.GetBytes(Drawing));
        });
        var readers = Enumerable.Range(0, 2).Select(_ => Task.Factory.StartNew(() => world.Assets.Files.Load(file, AssetKinds.For(typeof(Sprite))!), TaskCreationOptions.LongRunning)).ToArray();
        SpinWait.SpinUntil(() => Volatile.Read(ref opened) > 1, 50);
        gate.Set();
        RunUntil(() => readers.All(reader => reader.IsCompleted));

        Assert.Same(readers[0].Ended(), readers[1].Ended());
        Assert.Equal(1, opened);
    }

    void Write(string path, string text)
    {
        var file = Path.Combine(folder, "assets", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    static void RunUntil(Func<bool> done, Action? afterFrame = null) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Step(.01f);
        afterFrame?.Invoke();
        return done();
    }, TimeSpan.FromSeconds(30)), "it never ended");
}
