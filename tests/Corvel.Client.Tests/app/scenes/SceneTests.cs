namespace Corvel.Client.Tests.App;

public sealed class SceneTests : IDisposable
{
    readonly TestScreen screen = new();

    public SceneTests()
    {
        foreach (var scene in (string[])["Roster", "Combat", "Cellar", "Attic"]) screen.Install($"scenes/{scene}.xml", $"<Object name=\"{scene}\"><Object name=\"{scene} floor\" /></Object>");
    }

    public void Dispose() => screen.Dispose();

    [Fact]
    public void TheHomeScenesStayUntilABattleNeedsTheirRoom()
    {
        var manager = new CorvelSceneManager();
        ScreenWorld.Run(manager.LoadScene("Roster", null, SceneMode.Additive));
        ScreenWorld.Run(manager.UnloadScene("Roster", null));
        ScreenWorld.Run(manager.UnloadScene("Cellar", null));
        Assert.Equal("Start Roster", Loaded());

        ScreenWorld.Run(manager.LoadScene("Combat", new NodraState(new UiNode { Id = "CombatState" }, isNested: true), SceneMode.Additive));
        Assert.Equal("Start Combat", Loaded());
        ScreenWorld.Run(manager.UnloadScene("Combat", null));
        Assert.Equal("Start", Loaded());
    }

    [Fact]
    public void AStateCanBeASceneOfItsOwn()
    {
        var handler = new PlexaSceneTransitionHandler();
        var (cellar, attic) = (new SceneState("Cellar"), new SceneState("Attic"));
        ScreenWorld.Run(handler.LoadAsync(cellar, default, false));
        Assert.Equal(("Start Cellar", "Cellar"), (Loaded(), Scenes.Active.Name));
        ScreenWorld.Run(handler.SwitchAsync(cellar, attic, null, default, false));
        Assert.Equal(("Start Attic", "Attic"), (Loaded(), Scenes.Active.Name));
        ScreenWorld.Run(handler.UnloadAsync(attic, null, default, false));
        Assert.Equal("Start", Loaded());
    }

    [Fact]
    public void AStateCanBeAPopupThatSlidesIn()
    {
        screen.Install("Note.xml", "<Object name=\"Note\" anchor=\"center\" size=\"100 100\" />");
        var handler = new FadingPopupTransitionHandler();
        var note = (SceneObject)ScreenWorld.Run(handler.LoadAsync(new PopupState(), default, false))!;
        Assert.Equal((screen.Canvas, 0f), (note.Parent, note.Get<CanvasGroup>()!.Alpha));

        var entering = handler.EnterTransitionAsync(note, default);
        screen.Step(.1f);
        Assert.InRange(note.LocalPosition.X, -60, -40);
        ScreenWorld.Run(entering);
        Assert.Equal((0f, 1f), (note.LocalPosition.X, note.Get<CanvasGroup>()!.Alpha));
    }

    static string Loaded() => string.Join(' ', Scenes.Loaded.Select(scene => scene.Name));

    sealed class SceneState(string name) : ApplicationStateBase, ISceneState
    {
        public override string Id => name;
        public string SceneName => name;
    }

    sealed class PopupState : ApplicationStateBase, IPopupState
    {
        public override string Id => "Note";
        public string ResourceName => "Note";
    }
}
