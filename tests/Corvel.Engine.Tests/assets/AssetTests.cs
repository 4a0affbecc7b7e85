namespace Corvel.Engine.Tests;

public sealed class AssetTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("assets-").FullName;
    readonly World world;

    public AssetTests()
    {
        KnownTypes.Register(typeof(AssetTests).Assembly);
        world = new(new AppFolders(Path.Combine(folder, "data"), Path.Combine(folder, "assets"), Path.Combine(folder, "cache")));
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    public sealed class Recipe : DataAsset
    {
        public int Loaves { get; set; }
    }

    public sealed class Badge : Component
    {
        public string? Label { get; set; }
        public Recipe? Recipe { get; set; }
        public Curve? Shine { get; set; }
        public List<Badge> Neighbours { get; set; } = [];
    }

    void Write(string path, string text)
    {
        var file = Path.Combine(folder, "assets", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Runs frames while other threads work; the limit only keeps a fault from hanging the tests.</summary>
    static void RunUntil(Func<bool> done) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Step(0.01f);
        return done();
    }, TimeSpan.FromSeconds(30)), "it never ended");

    [Fact]
    public void EachHandleGivesItsReferenceBackOnce()
    {
        Write("bread.xml", "<Recipe Loaves='3' />");
        var (first, second) = (Assets.LoadAsync<Recipe>("bread"), Assets.LoadAsync<Recipe>("bread"));
        Assert.Equal(first, second);
        Assert.Equal(3, second.Result!.Loaves);

        var copy = first;
        first.Release();
        copy.Release();

        Assert.False(copy.IsValid);
        Assert.True(second.IsValid);
        Assert.Equal(3, second.Result!.Loaves);
        Assert.Throws<InvalidOperationException>(() => first.Result);
    }

    [Fact]
    public void AnUnknownKeyFailsTheLoadAndReachesTheHandler()
    {
        Exception? told = null;
        Assets.ExceptionHandler = (_, error) => told = error;
        var handle = Assets.LoadAsync<Recipe>("cake");
        Assert.True(handle.IsDone);
        Assert.IsType<InvalidKeyException>(handle.Error);
        Assert.Same(told, handle.Error);
        Assert.Null(Resources.Load<Recipe>("../assets/cake"));
    }

    [Fact]
    public void AFailedLoadCanBeTriedAgain()
    {
        using var log = new LogCapture();
        Write("bread.xml", "<Recipe Loaves='many' />");
        var failed = Assets.LoadAsync<Recipe>("bread");
        Assert.Contains("bread.xml(1): \"many\" is not a whole number", failed.Error!.Message);
        Write("bread.xml", "<Recipe Loaves='4' />");
        Assert.Equal(4, Assets.LoadAsync<Recipe>("bread").Result!.Loaves);
    }

    [Fact]
    public void APictureIsReadOnceForAllWorldsUntilItsFileChanges()
    {
        Write("Lamp.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 10 10'><rect width='9' height='9'/></svg>");
        var lamp = Resources.Load<Sprite>("Lamp")!;
        Assert.Same(lamp, LoadInNextWorld());
        Write("Lamp.svg", "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 20 20'><rect width='9' height='9'/></svg>");
        Assert.Equal(20, LoadInNextWorld().Size.X);

        Sprite LoadInNextWorld()
        {
            using var next = new World(world.Folders);
            return Resources.Load<Sprite>("Lamp")!;
        }
    }

    [Fact]
    public void ReleasingACopyDestroysIt()
    {
        Write("ui/Badge.xml", "<Object name='Badge'><Badge Label='New' /></Object>");
        var parent = SceneObject.Create("Parent");
        var handle = Assets.InstantiateAsync("ui/Badge", parent);
        var copy = handle.Result!;
        Assert.Same(parent, copy.Parent);
        Assert.Equal("New", Assets.LoadAsync<Badge>("ui/Badge").Result!.Label);

        handle.Release();
        Loop.Step(0.01f);
        Assert.False(copy.IsAlive);
        Assert.Empty(parent.Children);
    }

    [Fact]
    public void ATemplateThatIncludesItselfIsRefused()
    {
        using var log = new LogCapture();
        Write("a.xml", "<Object>\n<Object template='b' /></Object>");
        Write("b.xml", "<Object template='a' />");
        Assert.Contains("the template includes itself: a > b > a", Assets.LoadAsync<SceneObject>("a").Error!.Message);
    }

    [Fact]
    public void ACopyOnTheScreenFollowsItsFileAndKeepsWhatTheGameDid()
    {
        Write("bread.xml", "<Recipe Loaves='3' />");
        Write("badge.xml", "<Object><Badge Label='Old' Recipe='bread' Shine='0:0 1:1' /><Object name='Icon' /></Object>");
        var copy = Resources.Load<SceneObject>("badge")!.Copy();
        copy.Name = "Mine";
        var badge = copy.Get<Badge>()!;
        badge.Recipe = new() { Name = "set by the game" };
        badge.Neighbours.Add(badge);
        var shine = badge.Shine = new();

        Write("badge.xml", "<Object><Badge Label='New' Recipe='bread' Shine='0:0 1:1' /><Object name='Icon' position='5 0' /></Object>");
        TemplateReload.Reload();

        Assert.Equal(("New", "set by the game", "Mine"), (badge.Label, badge.Recipe?.Name, copy.Name));
        Assert.Equal((badge, shine), (Assert.Single(badge.Neighbours), badge.Shine));
        Assert.Equal(5, copy.Children[0].LocalPosition.X);
    }

    [Fact]
    public void ScenesReplaceOrJoinEachOther()
    {
        Write("scenes/Meta.xml", "<Object><Object name='Hall' /><Object name='Yard' /></Object>");
        Write("scenes/Combat.xml", "<Object><Object name='Board' /></Object>");
        var survivor = SceneObject.Create("Music");
        survivor.SurviveSceneLoads();
        SceneObject.Create("Left behind");
        var loaded = new List<string>();
        Scenes.SceneLoaded += (scene, mode) => loaded.Add($"{scene} {mode} {scene.Roots.Count}");

        var meta = Scenes.LoadAsync("Meta");
        RunUntil(() => meta.IsDone);
        var combat = Scenes.LoadAsync("Combat", SceneMode.Additive);
        RunUntil(() => combat.IsDone);
        Assert.Equal(["Meta Single 2", "Combat Additive 1"], loaded);
        Assert.Equal("Meta", Scenes.Active.Name);
        Assert.Equal(["Hall", "Yard", "Board", "Music"], world.Roots().Select(root => root.Name));

        var gone = Scenes.UnloadAsync("Combat");
        RunUntil(() => gone.IsDone);
        Assert.Equal(["Hall", "Yard", "Music"], world.Roots().Select(root => root.Name));
        Assert.True(Scenes.IsBuiltIn("Meta"));
        var missing = Scenes.LoadAsync("Nowhere");
        RunUntil(() => missing.IsDone);
        Assert.IsType<InvalidKeyException>(missing.Task.Exception!.InnerException);
    }

    [Theory]
    [InlineData("Portraits[Ada]", "people/Ada", false)]
    [InlineData("Portraits[Bo]", "people/Robert", false)] // the line above the pattern
    [InlineData("Sets/Town_Small", "sketch", true)]
    [InlineData("Portraits[]", null, false)]
    [InlineData("Sets/Town", null, false)]
    public void AddressesLeadToFilesByPattern(string address, string? file, bool isPlaceholder)
    {
        Write(AddressBook.FileName, """
            {"Files": {"Portraits[Bo]": "people/Robert", "Portraits[*]": "people/*"}, "Placeholders": {"Sets/*_Small": "sketch"}}
            """);
        var book = new AddressBook(new AssetFolder(Path.Combine(folder, "assets")));
        Assert.Equal(file is not null, book.TryResolve(address, out var found, out var stands));
        Assert.Equal((file, isPlaceholder), (found, stands));
    }
}
