namespace Corvel.Client.Tests.UI;

using System.Numerics;

/// <summary>A screen made from a template, without a window: a test shows it a view model, touches it and looks at what it says.</summary>
public sealed class TestScreen : IDisposable
{
    readonly AppFolders folders = AppFolders.Temporary();
    readonly World world;
    int shown;

    public TestScreen()
    {
        folders = folders with { Packaged = Path.Combine(folders.Persistent, "assets") };
        Directory.CreateDirectory(folders.Packaged);
        world = new(folders);
        KnownTypes.Register(typeof(DataContext).Assembly);
        KnownTypes.Register(typeof(TestScreen).Assembly);
        Services.RegisterSingleton<ILoggingService>(Log);
        Canvas = SceneObject.Create("Canvas");
        Canvas.Add<Canvas>();
    }

    public IocContainer Services { get; } = new();
    public FakeLog Log { get; } = new();
    public SceneObject Canvas { get; }

    /// <summary>Installs a file that templates and view models may name by its address.</summary>
    public void Install(string file, string content)
    {
        var path = Path.Combine(folders.Packaged, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, content);
    }

    /// <summary>Puts the template on the canvas; <paramref name="viewModel"/> goes to the data context at its root.</summary>
    public SceneObject Show(string template, IViewModel? viewModel = null)
    {
        var address = $"screen{++shown}";
        Install($"{address}.xml", template);
        var root = Resources.Load<SceneObject>(address)!.Copy(Canvas);
        if (viewModel is null) return root;
        var context = root.Get<DataContext>()!;
        Services.Inject(context);
        context.Initialize(viewModel);
        return root;
    }

    public SceneObject this[string name] => World.FindObject(name) ?? throw new KeyNotFoundException($"nothing active is called {name}");

    public string TextOf(string name) => this[name].Get<Text>()!.Value;

    /// <summary>The texts of all active objects of a name, in the order of the tree.</summary>
    public IEnumerable<string> TextsOf(string name) => World.FindAll<Text>().Where(text => text.Owner.Name == name).Select(text => text.Value);

    public void Tap(string name)
    {
        var middle = Canvas.Get<Canvas>()!.ToScreen(Vector3.Transform(Vector3.Zero, this[name].WorldMatrix));
        Pointers.Current.Press(middle);
        Pointers.Current.Release(middle);
        Step(.016f, frames: 2);
    }

    public void Step(float seconds, int frames = 1)
    {
        for (var i = 0; i < frames; i++) Loop.Step(seconds);
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folders.Persistent, recursive: true);
    }
}
